namespace Brassfold.Cinderlot.Lib.Data;

public static partial class Convert
{
    private const decimal NanoFactor = 1_000_000_000;

    /// <summary>Replaces floats by exact decimals, and gives talismans levels and separate slots.</summary>
    public static Save.V4.Player V3toV4(Save.V3.Player player) => new Migration(3)
        .Convert<float, Save.V4.DecimalValue>(ToDecimal)
        .Amend<Save.Hero, Save.V4.Hero>("TalismanItems", (_, next) => MoveTalismans(next))
        .Fill<Save.Item, Save.V4.Item>("Level", (_, next) => next.Level = (ItemEnum)next.Type == ItemEnum.TalismanItem ? 1 : 0)
        .Migrate<Save.V4.Player>(player);

    /// <summary>Adapts the player's progress in the tutorials for the hero window and the map, whose stages have new numbers.</summary>
    public static Save.V5.Player V4toV5(Save.V4.Player player, IStuff stuff) => new Migration(4)
        .Drop<Save.V5.Player>("BattleProcessor")
        .Amend<Save.V4.Player, Save.V5.Player>("Tutorial", (_, next) => RenumberTutorials(next.Tutorial, stuff))
        .Migrate<Save.V5.Player>(player);

    /// <summary>
    /// Adds empty fields to the record for the coins and the experience in the trunk of each car, and for whether the player has doubled
    /// them.
    /// </summary>
    public static Save.V6.Player V5toV6(Save.V5.Player player) => new Migration(5).Migrate<Save.V6.Player>(player);

    /// <summary>Replaces the saved times of three advertisements by a list of cooldowns.</summary>
    public static Save.V7.Player V6toV7(Save.V6.Player player) => new Migration(6)
        .Drop<Save.V7.Player>("BattleProcessor")
        .Fill<Save.V6.Player, Save.V7.Player>("AdCooldowns", (old, next) =>
        {
            AddCooldown(next, AdCooldowns.TAVERN_REFRESH_MERCENARIES_AD_ID, old.Tavern?.AdsRefreshAvailablitiyTime ?? 0);
            AddCooldown(next, AdCooldowns.MAP_FORCE_EVACUATION_AD_ID, old.EvacuateForAds);
            AddCooldown(next, AdCooldowns.DOWNTOWN_GET_HARD_CURRENCY_AD_ID, old.GetHardForAds);
        })
        .Amend<Save.V6.Player, Save.V7.Player>("Tutorial", (_, next) =>
        {
            if (StageOf(next.Tutorial, TutorialEnum.tutorial_charinfo) > 6) next.Tutorial[(int)TutorialEnum.tutorial_charinfo] = 6;
        })
        .Migrate<Save.V7.Player>(player);

    /// <summary>Converts a float to an exact decimal. The conversion rounds to seven digits, so that 0.1f becomes exactly 0.1.</summary>
    public static Save.V4.DecimalValue ToDecimal(float value)
    {
        decimal number = (decimal)value;
        long units = (long)number;
        return new Save.V4.DecimalValue(units, (int)((number - units) * NanoFactor));
    }

    // Moves a hero's talismans to their own slots. They were saved with the equipment, where later versions cannot read them.
    private static void MoveTalismans(Save.V4.Hero hero)
    {
        foreach ((int slot, Save.V4.Item item) in hero.EquipmentItems.OrderBy(worn => worn.Key).ToArray())
        {
            if ((ItemEnum)item.Type != ItemEnum.TalismanItem) continue;

            hero.EquipmentItems.Remove(slot);
            hero.TalismanItems.Add(hero.TalismanItems.Count, item);
        }
    }

    private static void RenumberTutorials(IDictionary<int, int> tutorials, IStuff stuff)
    {
        // The hero's equipment now has its own tutorial. If the player has finished the old tutorial for the hero window (stage 10), the
        // new one also counts as finished.
        int? sheetStage = StageOf(tutorials, TutorialEnum.tutorial_charinfo);
        if (sheetStage == 10)
        {
            tutorials[(int)TutorialEnum.tutorial_charinfoequip] =
                stuff.Get<TutorialStagesStuff>().Where(row => row.Type == TutorialEnum.tutorial_charinfoequip).Max(row => row.Stage) + 1;
        }

        if (sheetStage is >= 7 and <= 9) tutorials[(int)TutorialEnum.tutorial_charinfo] = sheetStage.Value - 3;
        MoveStage(tutorials, TutorialEnum.tutorial_map, from: 7, to: 8);
    }

    private static void AddCooldown(Save.V7.Player player, string advertismentId, long ticks)
    {
        if (ticks > 0) player.AdCooldowns.Add(new Save.V7.AdCooldown(advertismentId, (ulong)ticks, 1));
    }
}
