namespace Brassfold.Cinderlot.Model;

public interface ICommonToastSender
{
    void Send(string message, params object[] args);
}

public interface ICommonToastReceiver
{
    event Action<string, object[]> OnReceivedMessage;
}

/// <summary>Passes toast messages to the view-model that shows them.</summary>
public sealed class CommonToastSenderModel : ICommonToastSender, ICommonToastReceiver
{
    public event Action<string, object[]>? OnReceivedMessage;

    public void Send(string message, params object[] args) => OnReceivedMessage?.Invoke(message, args);
}
