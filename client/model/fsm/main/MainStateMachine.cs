namespace Brassfold.Common.Model.Fsm;

/// <summary>Says where the player is. Its places are all that the installers have bound.</summary>
public sealed class MainStateMachine : StateMachine, IMainStateMachine
{
    /// <summary>Not left to the container: most places need this machine, so they can only be built after it.</summary>
    public void Create(IEnumerable<DefaultState> places)
    {
        Add(new InitState());
        foreach (DefaultState place in places) Add(place);
    }
}
