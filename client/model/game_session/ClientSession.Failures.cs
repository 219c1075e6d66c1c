using Tarnel.Rpc;

namespace Brassfold.Cinderlot.Model.Client;

public partial interface IClientSession
{
    void HurtHero();
    void FillDailies();
    void ResetDailies();
    void ResetPromocodes();
    void ThrowServerExceptionOnSend();
    void ThrowServerExceptionOnExecute();
    void ThrowClientExceptionOnSend();
    void ThrowClientExceptionOnExecute();
    void ThrowTimeout();
    void SendDoubleReceiveDecimal();
    void SendDecimalReceiveDouble();
    void SendDoubleReceiveDouble();
}

// What a tester provokes from the failures' panel.
public sealed partial class ClientSession
{
    public void HurtHero() => Send("HurtHero");

    public void FillDailies() => Send("FillDailies");

    public void ResetDailies()
    {
        Send("ResetDailies");
        GetDailyQuestsInitData();
    }

    public void ResetPromocodes() => Send("ResetPromocodes");

    public void ThrowServerExceptionOnSend()
    {
        Log.Info("ThrowServerExceptionOnSend");
        Send("ThrowServerException");
    }

    public void ThrowServerExceptionOnExecute()
    {
        Log.Info("ThrowServerExceptionOnExecute");
        ProvokeAsync("ThrowServerException").ContinueWithCallbacks(null, failure => Log.Exception(failure));
    }

    public void ThrowClientExceptionOnSend()
    {
        Log.Info("ThrowClientExceptionOnSend");
        Send("ThrowClientException");
    }

    public void ThrowClientExceptionOnExecute()
    {
        Log.Info("ThrowClientExceptionOnExecute");
        ExecuteAsync<int>("ExecuteWithResult").ContinueWithCallbacks(
            result =>
            {
                Log.Error($"Client continuation in thread id: {Environment.CurrentManagedThreadId}");
                throw new InvalidCastException($"Client exception was thrown {result}");
            },
            failure => Log.Exception(failure));
    }

    public void ThrowTimeout()
    {
        Log.Info("ThrowTimeout");
        ProvokeAsync("ThrowTimeout").ContinueWithCallbacks(null, failure => Log.Exception(failure));
    }

    public void SendDoubleReceiveDecimal() => SendDouble("ReceiveDoubleSendDecimal");

    public void SendDecimalReceiveDouble()
    {
        const decimal value = 123.45m;
        Log.Info(FormattableString.Invariant($"Sending {value} (decimal)"));
        Send("ReceiveDecimalSendDouble", new Msg.DecimalRequest(value));
    }

    public void SendDoubleReceiveDouble() => SendDouble("ReceiveDoubleSendDouble");

    [RemotingMethod]
    public void ThrowClientException() => throw new InvalidOperationException("Client exception was thrown (test parentheses)");

    [RemotingMethod]
    public void ReceiveDecimal(Msg.DecimalResponse response) =>
        Log.Info(FormattableString.Invariant($"Received {(decimal)response.Value} (decimal)"));

    [RemotingMethod]
    public void ReceiveDouble(Msg.DoubleResponse response) => Log.Info(FormattableString.Invariant($"Received {response.Value} (double)"));

    private void SendDouble(string method)
    {
        const double value = 123.45;
        Log.Info(FormattableString.Invariant($"Sending {value} (double)"));
        Send(method, new Msg.DoubleRequest(value));
    }

    private async Task ProvokeAsync(string method)
    {
        await ExecuteAsync(method);
        Log.Info("ExecuteAsync awaited");
    }
}
