using Google.Protobuf.WellKnownTypes;
using Tarnel.Rpc;
using Zelkor.ZelkorLib.Backend.Sessions;
using Zelkor.ZelkorLib.Data.Backend;
using Zelkor.ZelkorLib.Service;

namespace Cinderlot.Tests.Support;

/// <summary>A server session that, like the real one, reads its record at the start and writes it at the end.</summary>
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

    /// <summary>Completes when <see cref="WriteSlowly"/> has begun.</summary>
    public TaskCompletionSource Paused { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>Where the rest of <see cref="WriteSlowly"/> ran after its pause.</summary>
    public TaskScheduler? ResumedOn { get; private set; }

    /// <summary>Lets <see cref="WriteSlowly"/> go on.</summary>
    public TaskCompletionSource Resumed { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);

    /// <summary>Thrown in place of a save, after a call and at the close.</summary>
    public Exception? Fault { get; set; }

    [RemotingMethod]
    public string Read() => text;

    [RemotingMethod]
    public void Write(string more) => text += more;

    /// <summary>Without an answer, as in a game where many may have the same name.</summary>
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
    public void Fail() => throw new InvalidDataException("The ink is dry");

    /// <summary>Pushes the numbers from 0 on, all in one message that it keeps changing.</summary>
    [RemotingMethod]
    public void Count(int count)
    {
        var message = new Endpoint();
        for (; message.BackendPort < count; message.BackendPort++) Send("Counted", message);
    }

    protected override Task OnCallCompletedAsync() => Fault is null ? Task.CompletedTask : Task.FromException(Fault);

    protected override async Task OnCloseAsync()
    {
        if (Fault is not null) throw Fault;

        Player.DataVersion = new Version(1, 20);
        Player.WriteObjectData(new StringValue { Value = text });
        await Player.SaveAsync();
        Saves++;
    }
}
