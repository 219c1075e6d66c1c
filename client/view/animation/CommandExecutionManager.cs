namespace Brassfold.Common.View;

/// <summary>Runs commands strictly one after another: one that is issued by another runs when that has returned.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public class CommandExecutionManager
{
    private readonly Queue<Action> commands = [];
    private bool isBusy;

    public void ExecuteCommand(Action command)
    {
        if (isBusy)
        {
            commands.Enqueue(command);
            return;
        }

        isBusy = true;
        ExecuteCommandImmediately(command);
    }

    public virtual void ExecuteCommandImmediately(Action command)
    {
        command();
        CheckQueue();
    }

    protected void CheckQueue()
    {
        isBusy = false;
        if (commands.TryDequeue(out Action? next)) ExecuteCommand(next);
    }
}

/// <summary>Also keeps a pause after each command. Its owner calls <see cref="Service"/> each frame.</summary>
/// <remarks>Promised to callers; the game itself does not use it.</remarks>
public sealed class CommandExecutionManagerWithDelay(float delay) : CommandExecutionManager
{
    private ContinuesPath path = new();

    public override void ExecuteCommandImmediately(Action command)
    {
        command();
        path = new ContinuesPath().Add(pause => pause.DeltaF <= delay ? Statuses.Wait : Statuses.NextImmediately).Add(CheckQueue);
    }

    public void Service() => path.Update();
}
