using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View.Tavern;

/// <summary>
/// The filter for the tavern's list of heroes. It has a checkbox for each rarity and one for all rarities, and the same for base classes.
/// </summary>
public sealed class TavernFilterView : DefaultAnimatedView
{
    private readonly Dictionary<string, CheckboxButton> classCheckboxes = [];

    private TextLabel titleText = null!;
    private TextLabel rarityLabelText = null!;
    private CheckboxButton allRarities = null!;
    private CheckboxButton rarityTemplate = null!;
    private TextLabel classLabelText = null!;
    private CheckboxButton allClasses = null!;
    private CheckboxButton classTemplate = null!;
    private ButtonInfo clearButtonInfo = null!;
    private ButtonInfo actionButtonInfo = null!;

    [Inject]
    public void Initialize(ITavernFilterViewModel viewModel)
    {
        base.Initialize(viewModel);
        BindText(titleText, "bar_label_filter");
        BindText(rarityLabelText, "general_rarity");
        BindText(classLabelText, "bar_label_filter_mercclass");
        BindButton(clearButtonInfo, "bar_filter_clear", viewModel.Clear);
        BindButton(actionButtonInfo, "bar_filter_apply", viewModel.DoAction);

        allRarities.StartupAllRarityesCheckbox(viewModel.AllFiltersByRarity, viewModel);
        foreach ((RarityEnum rarity, IReadOnlyModelItem<bool> flag) in viewModel.FiltersByRarity.OrderByDescending(filter => filter.Key))
            rarityTemplate.Clone().Startup(rarity, flag, viewModel);

        allClasses.StartupAllHeroClassCheckbox(viewModel.AllFiltersByHeroClass, viewModel);
        BindItems(viewModel.FiltersByHeroClass, AddClass, RemoveClass);

        void AddClass(string key, IReadOnlyModelItem<bool> flag)
        {
            CheckboxButton checkbox = classCheckboxes[key] = classTemplate.Clone();
            checkbox.Startup(key, flag, viewModel);
        }

        void RemoveClass(string key)
        {
            if (classCheckboxes.Remove(key, out CheckboxButton? checkbox)) checkbox.Owner.Destroy();
        }
    }
}
