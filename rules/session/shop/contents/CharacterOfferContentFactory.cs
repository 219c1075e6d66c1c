namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Describes the hero of an offer.</summary>
public static class CharacterOfferContentFactory
{
    public static CharacterOfferContent Create(IGenericContent row, IStuff stuff)
    {
        CharacterAppearance appearance = stuff.Get<CharacterAppearance>().Row(row.ItemKey);

        // A bought hero is rolled like a hired one, so the shop promises what the tavern would.
        Recruit like =
            RecruitFactory.Create(id: 0, appearance.Class, appearance.Key, row.ItemRarity, name: row.ItemKey, stuff, isFree: true);
        return new CharacterOfferContent(
            CharacterKey: row.ItemKey, Rarity: row.ItemRarity, ClassKey: appearance.Class, AppearanceKey: appearance.Key, like.Role,
            like.StatsMin, like.StatsMax, like.PowerMin, like.PowerMax);
    }
}
