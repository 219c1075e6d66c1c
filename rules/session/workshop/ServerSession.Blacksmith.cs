/*
 * Gives the blacksmith experience for spent ingredients and describes him to the client. Crafting
 * and car upgrades calculate the amount with CalculateBlacksmithExp before they pay, and pass it
 * to AddBlacksmithExp afterwards, which sends the matching push.
 */
namespace Brassfold.Cinderlot.Lib;

public partial class ServerSession
{
    /// <summary>The experience that the blacksmith gets for the resources and materials in a price.</summary>
    private int CalculateBlacksmithExp(Price price) => price.PriceUnits.Sum(unit => unit switch
    {
        ResourcePriceUnit resource => resource.Amount * stuff.Get<StuffResources>().Row(resource.ResourceType.ToString()).BlacksmithExp,
        CraftItemPriceUnit material => material.Amount * stuff.Get<StuffCraftMaterial>().Row(material.ItemKey).BlacksmithExp,
        _ => 0,
    });

    private void AddBlacksmithExp(int amount)
    {
        // A price without resources and materials gives 0, and then the client gets no push.
        if (amount == 0) return;

        Blacksmith blacksmith = modelPlayer.Workshop.Blacksmith;
        // A gain of several levels still causes a single push, which describes the final state.
        if (blacksmith.AddExperience(amount)) Send(Pushes.BlacksmithUpgradedEvent, new Msg.BlacksmithUpgradedEvent(GetBlacksmith()));
        else Send(Pushes.BlacksmithExpChangedEvent, new Msg.BlacksmithExpChangedEvent(blacksmith.LevelProgress));
    }

    private Msg.Blacksmith GetBlacksmith()
    {
        Blacksmith blacksmith = modelPlayer.Workshop.Blacksmith;
        // If the next level has no row or no bonus, the client gets a None stat with amount 0.
        Msg.Stat nextBonus = stuff.Get<BlacksmithDataTable>().Find(blacksmith.Level + 1) is { BonusType: not StatType.None } next
            ? StatMessageFactory.Create(next.BonusType, next.BonusAmount)
            : StatMessageFactory.Create(StatType.None, 0);

        return new Msg.Blacksmith(
            blacksmith.Level, blacksmith.LevelProgress, blacksmith.IsMaxLevel,
            StatMessageFactory.Create(ItemFactory.GetBlacksmithBonus(stuff, blacksmith.Level).Stats), nextBonus);
    }
}
