using Brassfold.Cinderlot.ViewModel.Battle;

namespace Brassfold.Cinderlot.View.Battle;

/// <summary>Puts the pictures of a battlefield on the layers behind the fight.</summary>
public sealed class FightBackgroundController : BaseBindableBehaviour
{
    private const string Folder = "FightComponents/Backgrounds/";
    private const string DefaultKey = "combat_background_desert_1";

    private List<Image> layers = [];
    private IBattleViewModel viewModel = null!;

    [Inject]
    public void Initialize(IBattleViewModel viewModel) => this.viewModel = viewModel;

    protected override void OnStarted()
    {
        Bind(viewModel.BackgrountVisibility, visible => Get<Canvas>()!.Enabled = visible, cached: false);
        Bind(viewModel.BackgroundKey, Load, cached: false);
    }

    /// <summary>Pictures are named by numbers, from back to front. Those that come without a far one leave the old one standing.</summary>
    private void Load(string? key)
    {
        if (string.IsNullOrEmpty(key)) return;

        IReadOnlyList<string> pictures = Stage.Resources.List(Folder + key);
        if (pictures.Count == 0)
        {
            Log.Error($"Backround not found. Path - {Folder}{key}");
            pictures = Stage.Resources.List(Folder + DefaultKey);
        }

        IEnumerable<string> frontFirst = pictures.OrderByDescending(path => int.Parse(path[(path.LastIndexOf('/') + 1)..]));
        foreach ((string path, Image layer) in frontFirst.Zip(layers.AsEnumerable().Reverse())) layer.Sprite = Helper.GetSprite(path);
    }
}
