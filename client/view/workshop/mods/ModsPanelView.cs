using Brassfold.Cinderlot.ViewModel.Workshop.ModSelectPopup;

namespace Brassfold.Cinderlot.View.Workshop;

/// <summary>Lists the mods of one type, the lowest rarity first. If the player does not have a mod, its recipe is shown.</summary>
public sealed class ModsPanelView : BaseBindableBehaviour
{
    private readonly List<CellContentView> cells = [];

    private TextLabel text = null!;
    private CellContentView cellContentViewTemplate = null!;
    private CellContentView drawingTemplate = null!;
    private IModsPanelViewModel viewModel = null!;

    public bool IsRandom => viewModel.Type == ModTypeEnum.Random;

    public bool HasOwned => viewModel.MultistackModItems.Count > 0;

    public bool HasCommon => viewModel.MultistackModItems.Any(mod => mod.Rarity == RarityEnum.Common);

    /// <summary>The cell with the mod or recipe of the lowest rarity, or null if the panel is empty.</summary>
    public CellContentView? FirstCell => cells.FirstOrDefault();

    public void Initialize(IModsPanelViewModel viewModel)
    {
        this.viewModel = viewModel;
        ModTypeEnum type = viewModel.Type;
        BindLocalized(() => text.Text = $"<size=36>{Helper.GetTextWeaponSprite(type)}</size>{type.Localize("stattype", Localization)}");
        BindToChangeCollection(viewModel.MultistackModItems, _ => ShowMods());
        BindToChangeCollection(viewModel.ModReceipts, _ => ShowMods(), invokeOnStart: false);
    }

    private void ShowMods()
    {
        cells.DestroyAll();
        foreach (RarityEnum rarity in Enum.GetValues<RarityEnum>().Order())
        {
            if (viewModel.MultistackModItems.FirstOrDefault(mod => mod.Rarity == rarity) is { } owned)
                cells.Add(cellContentViewTemplate.Show(owned));
            else if (viewModel.ModReceipts.FirstOrDefault(recipe => recipe.Rarity == rarity) is { } recipe)
                cells.Add(drawingTemplate.Show(recipe));
        }
    }
}
