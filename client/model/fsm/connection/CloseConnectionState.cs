using Brassfold.Common.Model.Connection;

namespace Brassfold.Common.Model.Fsm;

/// <summary>Closes the connection when the main state machine receives a <see cref="CloseConnectionEventArgs"/>.</summary>
public sealed class CloseConnectionState(IConnectionManager connection) : DefaultState
{
    public override void OnEnter(Args? args)
    {
        base.OnEnter(args);
        if (args is CloseConnectionArgs failed) connection.Disconnect(failed.Exception);
        else connection.Disconnect();
    }
}
