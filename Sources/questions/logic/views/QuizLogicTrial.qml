import Tavvel

// The frame in which logic questions are tried.
TrialFrame {}
