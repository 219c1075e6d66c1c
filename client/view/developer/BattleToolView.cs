using Brassfold.Cinderlot.ViewModel.Developer;

namespace Brassfold.Common.View;

/// <summary>The developer panel that starts a battle against a selected squad.</summary>
public sealed class BattleToolView : ToolBehaviour
{
    private ToolPickView squad = null!;

    [Inject]
    public void Initialize(IBattleToolViewModel viewModel)
    {
        base.Initialize(viewModel);
        squad.Show(viewModel.Squad);
        BindSend(viewModel.CanSend, viewModel.Send);
    }
}
