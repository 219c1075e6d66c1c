#!/usr/bin/env python3
"""Calls a server that lets in the password "open sesame" and has a method Echo; prints "done" when every answer was right."""
import argparse
import ssl
from peer import connect
from vectors import VALUES
from wire import Refused


def refusal(attempt):
    try:
        attempt()
    except Refused as e:
        return e
    raise AssertionError('it was accepted')


def main():
    p = argparse.ArgumentParser(description=__doc__)
    p.add_argument('--port', type=int, required=True)
    p.add_argument('--plain', action='store_true')
    p.add_argument('--bits', type=int, default=128, choices=(128, 256))
    p.add_argument('--modulus', type=bytes.fromhex)
    p.add_argument('--tls', help='certificate to trust')
    a = p.parse_args()
    tls = ssl.create_default_context(cafile=a.tls) if a.tls else None
    with connect(port=a.port, encrypted=not a.plain, modulus=a.modulus, tls=tls, bits=a.bits, patience=60) as c:
        assert refusal(lambda: c.call('Echo', 1)).status == 1
        assert refusal(lambda: c.authenticate('guess')).status == 1
        assert c.authenticate('open sesame') == 'welcome'
        for value in VALUES + ['long enough to be packed ' * 8000]:
            assert c.call('Echo', value) == value, value
        assert refusal(lambda: c.call('NoSuchMethod')).kind == 'System.ArgumentException'
        c.tell('PushBack', 'hello')
        assert c.pushed('Note', 60) == 'hello'
    print('done')


if __name__ == '__main__':
    main()
