using Brassfold.Cinderlot.ViewModel.Developer;

namespace Brassfold.Common.View;

/// <summary>The developer panel that creates equipment with selected mods, affixes and values.</summary>
public sealed class CraftToolView : ToolBehaviour
{
    private static readonly RarityEnum[] Rarities = [.. Enum.GetValues<RarityEnum>().Where(rarity => rarity != RarityEnum.None)];

    private readonly List<CraftModView> mods = [];
    private ToolPickView equipment = null!;
    private SceneObject commonSettings = null!;
    private Dropdown rarity = null!;
    private TextLabel level = null!;
    private Button less = null!;
    private Button more = null!;
    private SceneObject modsCaption = null!;
    private CraftModView modTemplate = null!;
    private ToolPickView next = null!;
    private Button addModButton = null!;

    [Inject]
    public void Initialize(ICraftToolViewModel viewModel)
    {
        base.Initialize(viewModel);
        equipment.Show(viewModel.Equipment);
        rarity.Options = [.. Rarities.Select(value => $"{value}")];
        rarity.OnValueChanged.Add(index => viewModel.SetRarity(Rarities[index]));
        Bind(viewModel.BlacksmithLevel, value => level.Text = $"Lvl {value}");
        less.OnClick.Add(() => viewModel.SetBlacksmithLevel(viewModel.BlacksmithLevel.Value - 1));
        more.OnClick.Add(() => viewModel.SetBlacksmithLevel(viewModel.BlacksmithLevel.Value + 1));
        Bind(viewModel.IsCommon, commonSettings.SetActive);
        Bind(viewModel.Equipment.Chosen, key => modsCaption.SetActive(key is not null));
        Bind(viewModel.Result, result => ShowMods(result, viewModel));
        next.Show(viewModel.Next);
        addModButton.OnClick.Add(viewModel.AddMod);
        Bind(viewModel.CanAddMod, addModButton.Owner.SetActive);
        BindSend(viewModel.CanSend, viewModel.Send);
    }

    private void ShowMods(IReadOnlyList<TModViewModel> result, ICraftToolViewModel viewModel)
    {
        mods.DestroyAll();
        mods.AddRange(result.Select(mod => modTemplate.Clone(view => view.Show(mod, viewModel))));
    }
}
