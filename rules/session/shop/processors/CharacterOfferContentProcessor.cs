namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Rolls the heroes that were bought and adds them to the free ones.</summary>
public sealed class CharacterOfferContentProcessor(IStuff stuff, Random random)
    : OfferContentProcessor<CharacterOfferContent, CharacterOfferContentProcessResult>
{
    protected override CharacterOfferContentProcessResult Grant(Player player, IReadOnlyList<CharacterOfferContent> contents)
    {
        Hero[] heroes =
            [.. contents.Select(content => HeroFactory.Create(content.CharacterKey, content.Rarity, player.IdGenerator, stuff, random))];
        foreach (Hero hero in heroes)
            player.Heroes.Add(hero);
        return new CharacterOfferContentProcessResult(heroes);
    }
}
