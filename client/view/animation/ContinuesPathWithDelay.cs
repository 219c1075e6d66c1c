/*
 * Subtracts paused time from the step time of the base class; a pause is measured only when DeltaF
 * is read.
 */
namespace Brassfold.Common.View;

public interface ISemaphore
{
    bool Wait { get; }
}

/// <summary>A sequence of steps whose time stops while <see cref="ISemaphore.Wait"/> is true.</summary>
public sealed class ContinuesPathWithDelay(ISemaphore semaphore) : ContinuesPath
{
    private float lastDeltaF;
    private float delayWait;

    public override float DeltaF
    {
        // If Wait is true at this read, all time since the previous read counts as paused. Reads
        // at 1.0 and 1.5, with Wait true only at the second, both return 1.0.
        get
        {
            float passed = base.DeltaF;
            if (semaphore.Wait) delayWait += passed - lastDeltaF;
            lastDeltaF = passed;
            return passed - delayWait;
        }
    }

    protected override void UpdateSwitchTime()
    {
        base.UpdateSwitchTime();
        lastDeltaF = delayWait = 0;
    }

    protected override void OnNextInternal()
    {
        // Reset before the base call, because that raises OnNext, whose handlers may read DeltaF.
        lastDeltaF = delayWait = 0;
        base.OnNextInternal();
    }
}
