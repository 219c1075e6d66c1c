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

// This part causes the errors and other events that testers trigger in the developer panels.
public sealed partial class ClientSession
{
    public void HurtHero() => Send(Calls.HurtHero);

    public void FillDailies() => Send(Calls.FillDailies);

    public void ResetDailies()
    {
        Send(Calls.ResetDailies);
        GetDailyQuestsInitData();
    }

    public void ResetPromocodes() => Send(Calls.ResetPromocodes);

    public void ThrowServerExceptionOnSend()
    {
        Log.Info("ThrowServerExceptionOnSend");
        Send(Calls.ThrowServerException);
    }

    public void ThrowServerExceptionOnExecute()
    {
        Log.Info("ThrowServerExceptionOnExecute");
        TriggerAsync(Calls.ThrowServerException).ContinueWithCallbacks(null, failure => Log.Exception(failure));
    }

    public void ThrowClientExceptionOnSend()
    {
        Log.Info("ThrowClientExceptionOnSend");
        Send(Calls.ThrowClientException);
    }

    public void ThrowClientExceptionOnExecute()
    {
        Log.Info("ThrowClientExceptionOnExecute");
        ExecuteAsync(Calls.ExecuteWithResult).ContinueWithCallbacks(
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

        // Causes a time-out: the client waits 9 seconds, but the server responds only after 11. The next login must wait until the server
        // has ended this call, and fails if that takes more than 6 seconds. The client's limit must therefore not be much shorter.
        TriggerAsync(Calls.ThrowTimeout, timeout: 9000).ContinueWithCallbacks(null, failure => Log.Exception(failure));
    }

    public void SendDoubleReceiveDecimal() => SendDouble(Calls.ReceiveDoubleSendDecimal);

    public void SendDecimalReceiveDouble()
    {
        const decimal value = 123.45m;
        Log.Info(FormattableString.Invariant($"Sending {value} (decimal)"));
        Send(Calls.ReceiveDecimalSendDouble, new Msg.DecimalRequest(value));
    }

    public void SendDoubleReceiveDouble() => SendDouble(Calls.ReceiveDoubleSendDouble);

    [RemotingMethod(nameof(Pushes.ThrowClientException))]
    public void ThrowClientException() => throw new InvalidOperationException("Client exception was thrown (test parentheses)");

    [RemotingMethod(nameof(Pushes.ReceiveDecimal))]
    public void ReceiveDecimal(Msg.DecimalResponse response) =>
        Log.Info(FormattableString.Invariant($"Received {(decimal)response.Value} (decimal)"));

    [RemotingMethod(nameof(Pushes.ReceiveDouble))]
    public void ReceiveDouble(Msg.DoubleResponse response) => Log.Info(FormattableString.Invariant($"Received {response.Value} (double)"));

    private void SendDouble(Call<Msg.DoubleRequest, Nothing> call)
    {
        const double value = 123.45;
        Log.Info(FormattableString.Invariant($"Sending {value} (double)"));
        Send(call, new Msg.DoubleRequest(value));
    }

    private async Task TriggerAsync(Call<Nothing, Nothing> call, int timeout = -1)
    {
        await ExecuteAsync(call.Name, ExecutionOptions.Default.WithTimeout(timeout));
        Log.Info("ExecuteAsync awaited");
    }
}
