using System.Net;

namespace Tarnel.Networking.Udp;

/// <summary>The remote address of a connection. Two endpoints are equal if their addresses are.</summary>
public readonly struct UdpNetEndpoint(IPEndPoint endPoint) : IEquatable<UdpNetEndpoint>
{
    public IPEndPoint EndPoint { get; } = endPoint ?? throw new ArgumentNullException(nameof(endPoint));

    /// <summary>
    /// The address in the format that the socket methods use. It can be compared with the sender of a datagram without creating an object.
    /// </summary>
    internal SocketAddress Address { get; } = endPoint.Serialize();

    public static bool operator ==(UdpNetEndpoint left, UdpNetEndpoint right) => left.Equals(right);
    public static bool operator !=(UdpNetEndpoint left, UdpNetEndpoint right) => !left.Equals(right);

    public bool Equals(UdpNetEndpoint other) => Equals(EndPoint, other.EndPoint);
    public override bool Equals(object? obj) => obj is UdpNetEndpoint other && Equals(other);
    public override int GetHashCode() => EndPoint?.GetHashCode() ?? 0;
    public override string ToString() => $"{nameof(UdpNetEndpoint)}[{EndPoint}]";

    internal static UdpNetEndpoint From(SocketAddress address) => new((IPEndPoint)new IPEndPoint(IPAddress.Any, 0).Create(address));

    /// <summary>Finds an endpoint by the address of a received datagram, without creating an object.</summary>
    internal sealed class ByAddress : IEqualityComparer<UdpNetEndpoint>, IAlternateEqualityComparer<SocketAddress, UdpNetEndpoint>
    {
        public bool Equals(UdpNetEndpoint left, UdpNetEndpoint right) => left.Address.Equals(right.Address);
        public int GetHashCode(UdpNetEndpoint endpoint) => endpoint.Address.GetHashCode();
        public bool Equals(SocketAddress address, UdpNetEndpoint endpoint) => address.Equals(endpoint.Address);
        public int GetHashCode(SocketAddress address) => address.GetHashCode();
        public UdpNetEndpoint Create(SocketAddress address) => From(address);
    }
}
