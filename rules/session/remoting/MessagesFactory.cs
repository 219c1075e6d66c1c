namespace Brassfold.Cinderlot.Lib.Remoting;

/// <summary>Converts the town's buildings, resources and currencies to the form in which messages contain them.</summary>
public static class MessagesFactory
{
    public static Msg.Downtown GetDowntown(Model.Downtown.Downtown modelDowntown) =>
        new(modelDowntown.Buildings.Values.Select(building => new Msg.Building((int)building.Type, building.Locked)));

    public static Dictionary<int, float> GetResources(IEnumerable<KeyValuePair<ResourceEnum, float>> resources) =>
        resources.ToDictionary(pair => (int)pair.Key, pair => pair.Value);

    public static Dictionary<int, int> GetCurrencies(IEnumerable<KeyValuePair<CurrencyEnum, int>> currencies) =>
        currencies.ToDictionary(pair => (int)pair.Key, pair => pair.Value);
}
