namespace Tarnel.Networking;

/// <summary>What a sender asks of the transport; over TCP everything is reliable and ordered.</summary>
public enum DeliveryType : byte
{
    Unreliable = 0,
    UnreliableSequenced = 1,
    ReliableUnordered = 2,
    ReliableOrdered = 3,
}
