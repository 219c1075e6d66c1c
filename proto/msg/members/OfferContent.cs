using Brassfold.Cinderlot.Model;

namespace Brassfold.Cinderlot.Lib.Remoting.Messages;

/// <summary>Adds a constructor for each type of offered content.</summary>
public sealed partial class OfferContent
{
    /// <summary>Creates offer content with an item, such as a subscription or a quest item.</summary>
    public OfferContent(Item? item, int rarity)
        : this(OfferContentEnum.ItemOfferContent, rarity) => Item = item;

    /// <summary>Creates offer content with a blueprint.</summary>
    public OfferContent(Item? item, int rarity, StatsIntervalsResponse? statIntervalResponse, int modAmount)
        : this(OfferContentEnum.BlueprintOfferContent, rarity)
    {
        Item = item;
        StatIntervals = statIntervalResponse;
        ModAmount = modAmount;
    }

    /// <summary>Creates offer content with an amount of a resource or currency.</summary>
    public OfferContent(OfferContentEnum type, int currencyOrResourceType, float amount, int rarity)
        : this(type, rarity)
    {
        if (type == OfferContentEnum.ResourceOfferContent) ResourceType = currencyOrResourceType;
        else if (type == OfferContentEnum.CurrencyOfferContent) CurrencyType = currencyOrResourceType;
        else throw new NotSupportedException("use another signature");

        Amount = amount;
    }

    /// <summary>Creates offer content with a hero.</summary>
    public OfferContent(
        string characterKey, decimal powerMin, decimal powerMax, int rarity, string classKey, string appearanceKey, CharacterRoleEnum role,
        IEnumerable<StatMessage> stats)
        : this(OfferContentEnum.CharacterOfferContent, rarity)
    {
        CharacterKey = characterKey;
        PowerMin = powerMin;
        PowerMax = powerMax;
        ClassKey = classKey;
        AppearanceKey = appearanceKey;
        Role = (int)role;
        Stats.AddRange(stats);
    }

    /// <summary>Creates offer content with a pack of gems.</summary>
    public OfferContent(int amount, string graphicsKey)
        : this(OfferContentEnum.HardOfferContent, rarity: 0)
    {
        Amount = amount;
        GraphicsKey = graphicsKey;
    }

    /// <summary>Creates offer content with a paid service.</summary>
    public OfferContent(string serviceKey, int rarity)
        : this(OfferContentEnum.ServiceOfferContent, rarity) => ServiceKey = serviceKey;

    /// <summary>Creates offer content with a design.</summary>
    public OfferContent(Drawing? drawing, int rarity, StatsIntervalsResponse? statsIntervalsResponse)
        : this(OfferContentEnum.DrawingOfferContent, rarity)
    {
        Drawing = drawing;
        StatIntervals = statsIntervalsResponse;
    }

    /// <summary>Creates offer content with equipment, which gets its random bonuses only when the player buys it.</summary>
    public OfferContent(OfferContentEnum type, string key, string graphicsKey, int rarity, StatsIntervalsResponse? statsIntervals)
        : this(type, rarity)
    {
        Key = key;
        GraphicsKey = graphicsKey;
        StatIntervals = statsIntervals;
    }

    private OfferContent(OfferContentEnum kind, int rarity)
    {
        Type = (int)kind;
        Rarity = rarity;
    }
}
