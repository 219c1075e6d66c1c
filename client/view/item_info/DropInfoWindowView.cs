using Brassfold.Cinderlot.ViewModel.DropInfo;

namespace Brassfold.Cinderlot.View.DropInfo;

/// <summary>The window that lists everything a chest can give.</summary>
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
        // A new chain: what was still to be added belongs to the chest before.
        Path = new ContinuesPath();
        pools.Free();
        if (chest is null) return;

        // The window is entered again after each look at one of its items; the player keeps his place then.
        bool isSameChest = shownChest == chest.NameKey;
        shownChest = chest.NameKey;
        chestName.Text = Localization.GetText(chest.NameKey);
        chestIcon.Sprite = Helper.GetSprite(chest.IconSpritePath);
        chestRarityGlow.Color = Helper.GetRarityColor(chest.Rarity).WithAlpha(chestRarityGlow.Color.A);
        if (!isSameChest) list.VerticalNormalizedPosition = 1;

        // One pool a frame, so that a rich chest does not hold up the window's opening. Rows that exist already cost nothing.
        foreach ((int index, IDropPoolViewModel pool) in chest.DropPools.Index())
        {
            if (isSameChest) AddPool();
            else Path.Add(AddPool);

            void AddPool() => pools.Take(dropPoolViewTemplate).SetDropPools(pool.Pool, index + 1, showIndex: chest.DropPools.Count > 1);
        }
    }
}
