using Brassfold.Cinderlot.Model.Client;
using Tarnel.Rpc.Net.Tcp;

namespace Brassfold.Cinderlot.View;

/// <summary>Lists the latest changes of the connection's status.</summary>
public sealed class ConnectionLogView : BaseBindableBehaviour
{
    private const int MessagesCapacity = 10;

    private readonly Queue<string> messages = [];
    private TextLabel text = null!;
    private RpcClientStatus lastStatus = RpcClientStatus.Disconnected;

    [Inject]
    public void Initialize(IClient client)
    {
        client.StatusChanged += AddStatus;
        OnUnbind(() => client.StatusChanged -= AddStatus);
    }

    private void AddStatus(RpcClientStatus status)
    {
        messages.Enqueue($"[{Time.LocalNow:mm.ss.fff}] {lastStatus} => {status}");
        if (messages.Count > MessagesCapacity) messages.Dequeue();
        text.Text = string.Join('\n', messages);
        lastStatus = status;
    }
}
