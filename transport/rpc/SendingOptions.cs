using Tarnel.Networking;

namespace Tarnel.Rpc;

/// <summary>The options of a call that does not wait for a response.</summary>
public struct SendingOptions(bool expectResponse, object? state, int channel, DeliveryType deliveryType)
{
    public SendingOptions() : this(expectResponse: false, state: null, channel: 0, DeliveryType.ReliableOrdered)
    {
    }

    public static SendingOptions Default => new();

    public object? State { get; set; } = state;

    /// <summary>Requests a response, so that an error on the other side reaches the session's exception handler.</summary>
    public bool ExpectResponse { get; set; } = expectResponse;

    public int Channel { get; set; } = channel;
    public DeliveryType DeliveryType { get; set; } = deliveryType;

    public SendingOptions WithExpectResponse(bool value)
    {
        ExpectResponse = value;
        return this;
    }

    public override readonly string ToString() =>
        $"SendingOptions[state={State},expectResponse={ExpectResponse},channel={Channel},delivery_type={DeliveryType}]";
}
