using Brassfold.Cinderlot.ViewModel.DropInfo;

namespace Brassfold.Cinderlot.View.DropInfo;

/// <summary>The window that lists the possible contents of a chest.</summary>
public sealed class DropInfoWindowView : DefaultAnimatedView
{
    private readonly ReusedViews<DropPoolView> pools = new();

    private ButtonInfo closeButton = null!;
    private Image chestIcon = null!;
    private Image chestRarityGlow = null!;
    private TextLabel chestName = null!;
    private ScrollView list = null!;
    private DropPoolView dropPoolViewTemplate = null!;
    private string? shownChest;

    [Inject]
    public void Initialize(IDropInfoWindowViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindButton(closeButton, "close", viewModel.CloseButtonClicked);
        BindLocalized(() => OnChestDropInfoChanged(viewModel.ChestDropInfo.Value), viewModel.ChestDropInfo);
    }

    private void OnChestDropInfoChanged(IChestDropInfoViewModel? chest)
    {
        // Start a new sequence, because the remaining steps of the old one belong to the previous chest.
        Path = new ContinuesPath();
        pools.Free();
        if (chest is null) return;

        // If the window shows the same chest again, for example in another language, the list keeps its position.
        bool isSameChest = shownChest == chest.NameKey;
        shownChest = chest.NameKey;
        chestName.Text = Localization.GetText(chest.NameKey);
        chestIcon.Sprite = Helper.GetSprite(chest.IconSpritePath);
        chestRarityGlow.Color = Helper.GetRarityColor(chest.Rarity).WithAlpha(chestRarityGlow.Color.A);
        if (!isSameChest) list.VerticalNormalizedPosition = 1;

        // Add one pool per frame, so that a chest with many items does not delay the window. If the window shows the same chest again, add
        // all pools at once, because their rows already exist.
        foreach ((int index, IDropPoolViewModel pool) in chest.DropPools.Index())
        {
            if (isSameChest) AddPool();
            else Path.Add(AddPool);

            void AddPool() => pools.Take(dropPoolViewTemplate).SetDropPools(pool.Pool, index + 1, showIndex: chest.DropPools.Count > 1);
        }
    }
}
