namespace Brassfold.Cinderlot.Model.Manor;

// This part manages all resources of the player: those in the manor's storages, and the arena tickets.
public sealed partial class ManorModel
{
    private readonly DictionaryOfModelItems<ResourceEnum, float> resources = [];
    private IReadOnlyDictionary<ResourceEnum, float> convertationRates = new Dictionary<ResourceEnum, float>();

    public event Action? OnResourceSubtract;

    public IReadOnlyDictionary<ResourceEnum, IReadOnlyModelItem<float>> Resources => resources;

    public void AddResources(IEnumerable<(ResourceEnum Type, float Amount)> resources)
    {
        foreach ((ResourceEnum type, float amount) in resources) AddResources(type, amount, force: true);
    }

    public void AddResources(ResourceEnum type, float amount, bool force)
    {
        ModelItem<float> stock = StockOf(type);

        // An amount that was already above the capacity is kept.
        float limit = force ? float.MaxValue : Math.Max(stock.Value, BuildingOf(type).ProductionCapacity.Value);
        stock.Set(Math.Min(stock.Value + amount, limit));
    }

    public void SetResources(ResourceEnum type, float amount) => StockOf(type).Set(amount);

    public void Subtract(ResourceEnum type, float amount)
    {
        ModelItem<float> stock = StockOf(type);
        if (stock.Value < amount)
            throw new InvalidOperationException($"You try substract {type} many resources - {amount}, you have - {stock.Value}");

        stock.Value -= amount;
        OnResourceSubtract?.Invoke();
    }

    public int GetConvertationPrice(ResourceEnum resource, int amountRequared)
    {
        if (!convertationRates.TryGetValue(resource, out float rate))
            throw new ArgumentException($"[ManorModel] GetConvertationPrice dont have convertation rates for `{resource}`");

        return MissingResources.PriceOf(amountRequared, rate);
    }

    private ModelItem<float> StockOf(ResourceEnum type) => resources.TryGetValue(type, out ModelItem<float>? stock)
        ? stock
        : throw new InvalidOperationException($"[IAddingResources.AddResources]resources not contains key : {type}");
}
