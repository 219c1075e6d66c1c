using Google.Protobuf.WellKnownTypes;
using Tarnel.Rpc;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Backend;
using Zelkor.ZelkorLib.Service;

namespace Cinderlot.Tests.Support;

/// <summary>A server session that reads its record at the beginning and saves it at the end, like the real one.</summary>
public sealed class NotebookSession : BackendSessionServer
{
    private string text;

    public NotebookSession(SessionCreationContextServer context)
        : base(context)
    {
        Player = context.DataLayer.Player;
        text = Player.IsDataEmpty ? "" : Player.ReadObjectData<StringValue>().Value;
    }

    public IPlayer Player { get; }

    public int Saves { get; private set; }

    /// <summary>Completes when <see cref="WriteSlowly"/> starts to wait.</summary>
    public TaskCompletionSource Paused { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>The task scheduler on which <see cref="WriteSlowly"/> has continued.</summary>
    public TaskScheduler? ResumedOn { get; private set; }

    /// <summary>The test completes this task to let <see cref="WriteSlowly"/> continue.</summary>
    public TaskCompletionSource Resumed { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>If this is set, all saves fail with this exception, both after calls and when the session closes.</summary>
    public Exception? SaveFailure { get; set; }

    [RemotingMethod]
    public string Read() => text;

    [RemotingMethod]
    public void Write(string more) => text += more;

    /// <summary>Renames the player. Returns no result, because this cannot fail: several players may have the same name.</summary>
    [RemotingMethod]
    public void RenamePlayer(string name) => Player.Nickname = name;

    [RemotingMethod]
    public async Task WriteSlowly(string more)
    {
        Paused.SetResult();
        await Resumed.Task;
        ResumedOn = TaskScheduler.Current;
        text += more;
    }

    [RemotingMethod]
    public Task Save(string whole)
    {
        text = whole;
        return OnCloseAsync();
    }

    [RemotingMethod]
    public long ReadClock() => Context.Time.GetUtcNow().UtcTicks;

    [RemotingMethod]
    public void Fail() => throw new InvalidDataException("This method always fails");

    /// <summary>
    /// Sends this number of pushes with the numbers 0, 1, 2 and so on. All pushes use the same message object, which changes after each
    /// push.
    /// </summary>
    [RemotingMethod]
    public void Count(int count)
    {
        var message = new Endpoint();
        for (; message.BackendPort < count; message.BackendPort++) Send("Counted", message);
    }

    protected override Task OnCallCompletedAsync() => SaveFailure is null ? Task.CompletedTask : Task.FromException(SaveFailure);

    protected override async Task OnCloseAsync()
    {
        if (SaveFailure is not null) throw SaveFailure;

        Player.DataVersion = new Version(1, 20);
        Player.WriteObjectData(new StringValue { Value = text });
        await Player.SaveAsync();
        Saves++;
    }
}
