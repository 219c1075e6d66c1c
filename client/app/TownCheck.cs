using System.Diagnostics;
using Brassfold.Cinderlot.Model.Fsm.Downtown;
using Brassfold.Common.Model.Account;
using Brassfold.Common.Model.Fsm;
using Cinderlot.Engine;

namespace Cinderlot.App;

/// <summary>Answers the questions of a first start, and ends the program once the game has been drawn.</summary>
internal sealed class TownCheck : Behaviour
{
    private bool isInGame;
    private TimeSpan? took;

    /// <returns>The exit code.</returns>
    public int Report()
    {
        Console.WriteLine(took is { } time ? $"The game stood after {time.TotalSeconds:F1} s" : "The game was not reached");
        return took is null ? 1 : 0;
    }

    protected override void OnFrame()
    {
        if (isInGame)
        {
            using var program = Process.GetCurrentProcess();
            took ??= Time.LocalNow - program.StartTime;
            Stage.Quit();
            return;
        }

        IReadOnlyState? place = Stage.Container.Resolve<IMainStateMachine>().CurrentState;
        if (place is IPrivacyPolicyState) Stage.Container.Resolve<IPrivacyPolicyModel>().Decline();
        else if (place is ISwitchAccountState) Stage.Container.Resolve<ILoginModel>().LoginGuest();
        else isInGame = place is ILaunchSuccedState;
    }
}
