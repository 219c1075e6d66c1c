namespace Brassfold.Cinderlot.Model;

public interface ICommonToastSender
{
    void Send(string message, params object[] args);
}

public interface ICommonToastReceiver
{
    event Action<string, object[]> OnReceivedMessage;
}

/// <summary>Lets a model raise a toast without knowing the view-model that shows it.</summary>
public sealed class CommonToastSenderModel : ICommonToastSender, ICommonToastReceiver
{
    public event Action<string, object[]>? OnReceivedMessage;

    public void Send(string message, params object[] args) => OnReceivedMessage?.Invoke(message, args);
}
