using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Common.View.Fsm;

namespace Brassfold.Cinderlot.View;

/// <summary>The test scene, with a button that leaves it and a button that interrupts the connection.</summary>
public sealed class TestView : NestedStateMachineView<ITestEntryState>
{
    private AdvancedButton back = null!;
    private AdvancedButton disconnect = null!;

    [Inject]
    public void Initialize(ITest model)
    {
        back.Setup(model.Back, SoundManager);
        disconnect.Setup(model.Disconnect, SoundManager);
        Bind(IsInteractive, value => Get<CanvasGroup>()!.Interactable = value);
    }
}
