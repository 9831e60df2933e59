import VelariUI

// A whole number of a question with buttons that lower and raise it. See VelariStepper.
VelariStepper {}
