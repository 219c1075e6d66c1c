namespace Tarnel.Networking;

/// <summary>The guarantees for the delivery of a message. TCP always delivers reliably and in order.</summary>
public enum DeliveryType : byte
{
    Unreliable = 0,
    UnreliableSequenced = 1,
    ReliableUnordered = 2,
    ReliableOrdered = 3,
}
