using Brassfold.Cinderlot.Model.Developer;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.ViewModel.Currencies;

namespace Brassfold.Cinderlot.ViewModel.Developer;

/// <summary>A currency or resource whose amount the developer panel can set.</summary>
/// <param name="Name">The untranslated name of the currency or resource.</param>
/// <param name="Amount">The amount that the game displays.</param>
/// <param name="Send">Sets the amount.</param>
public sealed record ResourceAmount(string Name, IReadOnlyModelItem<int> Amount, Action<int> Send);

public interface IResourcesToolViewModel : IToolViewModel
{
    IReadOnlyList<ResourceAmount> Amounts { get; }
}

/// <summary>View-model of the developer panel that sets the amounts of currencies and resources.</summary>
public sealed class ResourcesToolViewModel : ToolViewModel, IResourcesToolViewModel
{
    public ResourcesToolViewModel(IResourcesToolModel model, IPlayerCurrenciesViewModel currencies, IPlayerResourcesModel resources)
        : base(model, "Purse", "Preparing...") =>
        Amounts =
        [
            .. currencies.Currencies.Select(currency =>
                new ResourceAmount($"{currency.Key}", currency.Value, amount => model.Send(currency.Key, amount))),
            .. resources.Resources.Select(resource =>
                new ResourceAmount($"{resource.Key}", InWholeNumbers(resource.Value), amount => model.Send(resource.Key, amount))),
        ];

    public IReadOnlyList<ResourceAmount> Amounts { get; }

    protected override void OnReady() => SetStatus("Ready...");

    private ModelItem<int> InWholeNumbers(IReadOnlyModelItem<float> amount)
    {
        var whole = new ModelItem<int>(0);
        Bind(amount, value => whole.Set((int)value));
        return whole;
    }
}
