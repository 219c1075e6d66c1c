namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Creates the description of a hero in an offer.</summary>
public static class CharacterOfferContentFactory
{
    public static CharacterOfferContent Create(IGenericContent row, IStuff stuff)
    {
        CharacterAppearance appearance = stuff.Get<CharacterAppearance>().Row(row.ItemKey);

        // The stats of a purchased hero are determined in the same way as those of a hired recruit. A recruit therefore provides the
        // possible ranges.
        Recruit recruit =
            RecruitFactory.Create(id: 0, appearance.Class, appearance.Key, row.ItemRarity, name: row.ItemKey, stuff, isFree: true);
        return new CharacterOfferContent(
            CharacterKey: row.ItemKey, Rarity: row.ItemRarity, ClassKey: appearance.Class, AppearanceKey: appearance.Key, recruit.Role,
            recruit.StatsMin, recruit.StatsMax, recruit.PowerMin, recruit.PowerMax);
    }
}
