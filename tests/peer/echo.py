#!/usr/bin/env python3
"""Checks a server that accepts the password "open sesame" and offers the method Echo. Prints "done" if all checks succeed."""
import argparse
import ssl
from peer import connect
from wire import Message, RemoteError, Typed

VALUES = [
    None, True, False, 0, 7, -1, -2 ** 31, '', 'abc', 'gr\u00fc\u00dfe \U0001f600',
    Typed(4, 0x416), Typed(5, -5), Typed(6, 200), Typed(7, -300), Typed(8, 60000),
    Typed(10, 2 ** 32 - 1), Typed(11, -2 ** 63), Typed(12, 2 ** 64 - 1), Typed(13, 1.5), Typed(14, -0.1),
    Typed(16, 638712864000000000), Message('zelkorlib/ProtoHandshakeResponse', serverConnectionId=300),
    'long enough to be compressed ' * 8000]


def error_of(attempt):
    try:
        attempt()
    except RemoteError as e:
        return e
    raise AssertionError('the server accepted an invalid call')


def main():
    p = argparse.ArgumentParser(description=__doc__)
    p.add_argument('--port', type=int, required=True)
    p.add_argument('--plain', action='store_true')
    p.add_argument('--bits', type=int, default=128, choices=(128, 256))
    p.add_argument('--modulus', type=bytes.fromhex)
    p.add_argument('--tls', help='path of the trusted certificate')
    a = p.parse_args()
    tls = ssl.create_default_context(cafile=a.tls) if a.tls else None
    c = connect(a.port, not a.plain, a.modulus, tls, a.bits)
    assert error_of(lambda: c.call('Echo', 1)).status == 1
    assert error_of(lambda: c.authenticate('guess')).status == 1
    assert c.authenticate('open sesame') == 'welcome'
    for value in VALUES:
        assert c.call('Echo', value) == value, value
    assert error_of(lambda: c.call('NoSuchMethod')).kind == 'System.ArgumentException'
    c.send('PushBack', 'hello')
    assert c.wait_for_push('Note') == 'hello'
    print('done')


if __name__ == '__main__':
    main()
