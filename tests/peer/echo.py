#!/usr/bin/env python3
"""Calls a server that lets in the password "open sesame" and has a method Echo; prints "done" when every answer was right."""
import argparse
import ssl
from peer import connect
from wire import Message, Refused, Typed

VALUES = [
    None, True, False, 0, 7, -1, -2 ** 31, '', 'abc', 'gr\u00fc\u00dfe \U0001f600', Typed(4, 0x416), Typed(5, -5), Typed(6, 200), Typed(7, -300),
    Typed(8, 60000), Typed(10, 2 ** 32 - 1), Typed(11, -2 ** 63), Typed(12, 2 ** 64 - 1), Typed(13, 1.5), Typed(14, -0.1),
    Typed(16, 638712864000000000), Message('zelkorlib/ProtoHandshakeResponse', serverConnectionId=300), 'long enough to be packed ' * 8000]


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
    c = connect(a.port, not a.plain, a.modulus, tls, a.bits)
    assert refusal(lambda: c.call('Echo', 1)).status == 1
    assert refusal(lambda: c.authenticate('guess')).status == 1
    assert c.authenticate('open sesame') == 'welcome'
    for value in VALUES:
        assert c.call('Echo', value) == value, value
    assert refusal(lambda: c.call('NoSuchMethod')).kind == 'System.ArgumentException'
    c.tell('PushBack', 'hello')
    assert c.pushed('Note') == 'hello'
    print('done')


if __name__ == '__main__':
    main()
