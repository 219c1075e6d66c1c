namespace Brassfold.Common.View;

/// <summary>
/// Runs commands one after another. If a command adds another command, the new one runs after the current one has returned.
/// </summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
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

/// <summary>Runs commands one after another, with a pause after each. The owner must call <see cref="Service"/> in each frame.</summary>
/// <remarks>Part of the public API. The game itself does not use it.</remarks>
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
