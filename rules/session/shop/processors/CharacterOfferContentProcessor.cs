/*
 * Creates one hero for each content, so a content that is bought three times gives three
 * separately created heroes, returned in the order of the contents.
 */
namespace Brassfold.Cinderlot.Lib.Model.Shop;

/// <summary>Creates purchased heroes and adds them to the free heroes.</summary>
public sealed class CharacterOfferContentProcessor(IStuff stuff, Random random)
    : OfferContentProcessor<CharacterOfferContent, CharacterOfferContentProcessResult>
{
    protected override CharacterOfferContentProcessResult Grant(Player player, IReadOnlyList<CharacterOfferContent> contents)
    {
        List<Hero> heroes = [];
        foreach (CharacterOfferContent content in contents)
        {
            heroes.Add(HeroFactory.Create(content.CharacterKey, content.Rarity, player.IdGenerator, stuff, random, player.AllHeroes));
            // Each hero joins the player before the next one is created, because the factory also
            // receives the player's heroes.
            player.Heroes.Add(heroes[^1]);
        }

        return new CharacterOfferContentProcessResult(heroes);
    }
}
