"""Orca, whose speech goes into a file instead of a loudspeaker: listen.py FILE. Each line is a time and a text, or null
where Orca breaks off what it was saying."""

import html
import json
import re
import runpy
import sys
import time

*_, path = sys.argv
del sys.argv[1:]
file = open(path, "a", encoding="utf-8", buffering=1)


def tell(text):
    print(json.dumps([time.time(), text], ensure_ascii=False), file=file)


class Names(type):
    def __getattr__(cls, name):
        return name.lower()


# What Orca wants of the module "speechd", which would lead it to a synthesizer.
CallbackType, DataMode, Priority, PunctuationMode = (Names(name, (), {}) for name in ("Event", "Mode", "Rank", "Marks"))
SSIPCommunicationError = SSIPCommandError = ConnectionError


class SSIPClient:
    def __init__(self, *_, **__):
        pass

    def speak(self, text, callback=None, **_):
        tell(html.unescape(re.sub("<[^>]*>", "", text)).strip())
        if callback:
            callback(CallbackType.END)

    def char(self, text, **_):
        tell(text)

    def cancel(self, *_):
        tell(None)

    def list_synthesis_voices(self, *_):
        return ()

    def list_output_modules(self):
        return ()

    def __getattr__(self, _):
        return lambda *_, **__: None


sys.modules["speechd"] = sys.modules["__main__"]
runpy.run_path("/usr/bin/orca", run_name="__main__")
