using Brassfold.Cinderlot.Model.Fsm;
using Brassfold.Common.View.Fsm;

namespace Brassfold.Cinderlot.View;

/// <summary>The two buttons of the test scene.</summary>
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
