/*
 * Connects one checkbox to an observable flag and to a click method of the filter's view-model.
 * Each public startup method only chooses the click method and the label, and the private one does
 * the binding. A click just calls the view-model; the check mark and the text colour change when
 * the flag does.
 */
using Brassfold.Cinderlot.ViewModel.Tavern;

namespace Brassfold.Cinderlot.View;

/// <summary>A checkbox in the filter for heroes. Its check mark follows the state of the filter, not the click.</summary>
public sealed class CheckboxButton : BaseBindableBehaviour
{
    private const string AllKey = "bar_filter_all";

    private AdvancedButton button = null!;
    private TextLabel textComponent = null!;
    private Image checkImage = null!;

    public Color OnColor { get; set; }

    public Color OffColor { get; set; }

    public void StartupAllRarityesCheckbox(IReadOnlyModelItem<bool> flag, ITavernFilterViewModel viewModel) =>
        Startup(flag, viewModel.AllFiltersByRarityClick, () => Localization.GetText(AllKey));

    public void StartupAllHeroClassCheckbox(IReadOnlyModelItem<bool> flag, ITavernFilterViewModel viewModel) =>
        Startup(flag, viewModel.AllFiltersByHeroClassClick, () => Localization.GetText(AllKey));

    /// <summary>
    /// The key is used twice: unchanged as the argument of the filter, and after "classname_" as
    /// the text key of the label.
    /// </summary>
    public void Startup(string key, IReadOnlyModelItem<bool> flag, ITavernFilterViewModel viewModel) =>
        Startup(flag, () => viewModel.FiltersByHeroClassClick(key), () => Localization.GetText("classname_" + key));

    public void Startup(RarityEnum rarity, IReadOnlyModelItem<bool> flag, ITavernFilterViewModel viewModel) =>
        Startup(flag, () => viewModel.FiltersByRarityClick(rarity), () => Helper.GetBigLetterOfRarity(rarity));

    private void Startup(IReadOnlyModelItem<bool> flag, Action onClick, Func<string> label)
    {
        // Drops the bindings of an earlier startup, so that an old flag cannot keep changing this
        // checkbox.
        Unbind();
        button.Setup(onClick, SoundManager);
        Bind(flag, isOn => (checkImage.Enabled, textComponent.Color) = (isOn, isOn ? OnColor : OffColor));
        // The label is a function, not a string, so that its text is looked up again when the
        // language changes.
        BindWithoutArgument(Localization.Language, () => textComponent.Text = label());
    }
}
