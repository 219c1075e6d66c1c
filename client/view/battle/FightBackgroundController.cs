using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Shows the background images of a battlefield.</summary>
public sealed class FightBackgroundController : BaseBindableBehaviour
{
    private List<Image> layers = [];
    private IBattleViewModel viewModel = null!;

    [Inject]
    public void Initialize(IBattleViewModel viewModel) => this.viewModel = viewModel;

    protected override void OnStarted()
    {
        Bind(viewModel.BackgrountVisibility, visible => Get<Canvas>()!.Enabled = visible, cached: false);
        Bind(viewModel.BackgroundKey, Load, cached: false);
    }

    private void Load(string? key)
    {
        if (!string.IsNullOrEmpty(key)) Backdrop.Paint(key, layers);
    }
}
