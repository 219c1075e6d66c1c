/*
 * Keeps four texts in step with the player's resource amounts and the chosen language. The
 * constructor calls Count once per resource, and each call creates one text with its own two
 * bindings. The properties keep the same item afterwards, and only its value changes.
 */
using Brassfold.Cinderlot.Model.Manor;

namespace Brassfold.Cinderlot.ViewModel.Mainscreen;

public interface IMainscreenHeaderResourcesPanelViewModel
{
    IReadOnlyModelItem<string> ScrapResourceAmount { get; }
    IReadOnlyModelItem<string> ElectronicResourceAmount { get; }
    IReadOnlyModelItem<string> PartsResourceAmount { get; }
    IReadOnlyModelItem<string> RareoreResourceAmount { get; }
}

/// <summary>View-model of the panel that shows the amounts of the four crafting resources as short numbers.</summary>
public sealed class MainscreenHeaderResourcesPanelViewModel : BaseBindable, IMainscreenHeaderResourcesPanelViewModel
{
    public MainscreenHeaderResourcesPanelViewModel(IPlayerResourcesModel resources, ILocalization localization)
    {
        ScrapResourceAmount = Count(ResourceEnum.Scrap);
        ElectronicResourceAmount = Count(ResourceEnum.ElectronicParts);
        PartsResourceAmount = Count(ResourceEnum.Parts);
        RareoreResourceAmount = Count(ResourceEnum.RareOre);

        // Both bindings call Write, but only the language binding does so at the start, which
        // replaces the empty text once instead of twice.
        ModelItem<string> Count(ResourceEnum resource)
        {
            ModelItem<string> text = new("");
            BindWithoutArgument(resources.Resources[resource], Write, invokeOnStart: false);
            BindWithoutArgument(localization.Language, Write);
            return text;

            // Reads the amount when called, so a language change formats the current amount again.
            void Write() => text.Set(UITextHelper.NumberFormatter.Format(resources.Resources[resource].Value));
        }
    }

    public IReadOnlyModelItem<string> ScrapResourceAmount { get; }

    public IReadOnlyModelItem<string> ElectronicResourceAmount { get; }

    public IReadOnlyModelItem<string> PartsResourceAmount { get; }

    public IReadOnlyModelItem<string> RareoreResourceAmount { get; }
}
