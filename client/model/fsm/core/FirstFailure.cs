using System.Runtime.ExceptionServices;

namespace Brassfold.Common.Model.Fsm;

/// <summary>Runs several actions, even if some of them fail. Throws the first exception at the end and logs the others.</summary>
internal sealed class FirstFailure
{
    private ExceptionDispatchInfo? first;

    public void Run(Action step)
    {
        try
        {
            step();
        }
        catch (Exception failure)
        {
            if (first is null) first = ExceptionDispatchInfo.Capture(failure);
            else Log.Exception(failure);
        }
    }

    public void Throw() => first?.Throw();
}
