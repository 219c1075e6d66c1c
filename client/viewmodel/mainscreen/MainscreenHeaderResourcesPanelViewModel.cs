using Brassfold.Cinderlot.Model.Manor;

namespace Brassfold.Cinderlot.ViewModel.Mainscreen;

public interface IMainscreenHeaderResourcesPanelViewModel
{
    IReadOnlyModelItem<string> ScrapResourceAmount { get; }
    IReadOnlyModelItem<string> ElectronicResourceAmount { get; }
    IReadOnlyModelItem<string> PartsResourceAmount { get; }
    IReadOnlyModelItem<string> RareoreResourceAmount { get; }
}

/// <summary>The four crafting resources as short numbers.</summary>
public sealed class MainscreenHeaderResourcesPanelViewModel : BaseBindable, IMainscreenHeaderResourcesPanelViewModel
{
    public MainscreenHeaderResourcesPanelViewModel(IPlayerResourcesModel resources)
    {
        ScrapResourceAmount = Count(ResourceEnum.Scrap);
        ElectronicResourceAmount = Count(ResourceEnum.ElectronicParts);
        PartsResourceAmount = Count(ResourceEnum.Parts);
        RareoreResourceAmount = Count(ResourceEnum.RareOre);

        ModelItem<string> Count(ResourceEnum resource)
        {
            ModelItem<string> text = new("");
            Bind(resources.Resources[resource], amount => text.Set(UITextHelper.NumberFormatter.Format(amount)));
            return text;
        }
    }

    public IReadOnlyModelItem<string> ScrapResourceAmount { get; }

    public IReadOnlyModelItem<string> ElectronicResourceAmount { get; }

    public IReadOnlyModelItem<string> PartsResourceAmount { get; }

    public IReadOnlyModelItem<string> RareoreResourceAmount { get; }
}
