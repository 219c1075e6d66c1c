namespace Brassfold.Common.Model.Fsm;

/// <summary>
/// The main state machine. Its states are the places where the player can be, and the steps between them, such as loading a scene.
/// </summary>
public sealed class MainStateMachine : StateMachine, IMainStateMachine
{
    /// <summary>
    /// Adds the states. They are not passed to the constructor, because some of them can only be created after this state machine.
    /// </summary>
    public void Create(IEnumerable<DefaultState> places)
    {
        Add(new InitState());
        foreach (DefaultState place in places) Add(place);
    }
}
