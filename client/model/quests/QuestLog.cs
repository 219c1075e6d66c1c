/*
 * Holds one entry of the quest log: three texts that are observed one by one, and a reward whose
 * three collections change together. The same interface describes both a stored entry and a set of
 * changes, so Update can copy from another entry and pass over what is empty there. UpdateReward
 * replaces the whole reward and then raises a single event, because the collections are not
 * observable themselves.
 */
using System.Globalization;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Quests;

public interface IQuestLog : INewNotificationEntity
{
    event Action OnRewardChanged;

    int ID { get; }
    IReadOnlyModelItem<string> TitleKey { get; }
    IReadOnlyModelItem<string> DescriptionKey { get; }
    IReadOnlyModelItem<string> LocationKey { get; }
    IReadOnlyList<IItem> Items { get; }
    IReadOnlyDictionary<CurrencyEnum, int> Currencies { get; }
    IReadOnlyDictionary<ResourceEnum, float> Resources { get; }
}

/// <summary>An entry of the quest log, with the objective, the location and the reward.</summary>
public sealed class QuestLog(int id, string titleKey, string descriptionKey, string locationKey) : IQuestLog
{
    /// <summary>
    /// The initialiser reads the constructor parameter, while the methods below see this field of
    /// the same name.
    /// </summary>
    private readonly ModelItem<string> titleKey = new(titleKey);
    private readonly ModelItem<string> descriptionKey = new(descriptionKey);
    private readonly ModelItem<string> locationKey = new(locationKey);

    public event Action? OnRewardChanged;

    public int ID => id;

    public IReadOnlyModelItem<string> TitleKey => titleKey;

    public IReadOnlyModelItem<string> DescriptionKey => descriptionKey;

    public IReadOnlyModelItem<string> LocationKey => locationKey;

    public IReadOnlyList<IItem> Items { get; private set; } = [];

    public IReadOnlyDictionary<CurrencyEnum, int> Currencies { get; private set; } = new Dictionary<CurrencyEnum, int>();

    public IReadOnlyDictionary<ResourceEnum, float> Resources { get; private set; } = new Dictionary<ResourceEnum, float>();

    public NewNotificationEntityEnum EntityType => NewNotificationEntityEnum.QuestLog;

    public string EntityKey => ID.ToString(CultureInfo.InvariantCulture);

    /// <summary>Replaces the texts by those in <paramref name="changes"/> that are not empty.</summary>
    public void Update(IQuestLog changes)
    {
        // An empty or null key keeps the present text: changes with the keys "a", "" and ""
        // replace only the title.
        if (changes.TitleKey.Value is { Length: > 0 } title) titleKey.Set(title);
        if (changes.DescriptionKey.Value is { Length: > 0 } description) descriptionKey.Set(description);
        if (changes.LocationKey.Value is { Length: > 0 } location) locationKey.Set(location);
    }

    public void UpdateReward(
        IEnumerable<IItem> items,
        IEnumerable<KeyValuePair<CurrencyEnum, int>> currencies,
        IEnumerable<KeyValuePair<ResourceEnum, float>> resources)
    {
        Items = [.. items];
        // A currency may occur only once, since ToDictionary throws on a duplicate key.
        Currencies = currencies.ToDictionary();
        Resources = resources.ToDictionary();
        // Raised last, so that a listener reads items, currencies and resources of the same
        // reward.
        OnRewardChanged?.Invoke();
    }
}
