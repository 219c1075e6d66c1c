/*
 * Describes the arena as lines of text: the player's rating and leagues, the daily wins and chest,
 * and one line per shop offer.
 */
using Brassfold.Cinderlot.Model.Arena;

namespace Brassfold.Cinderlot.Tests.Play;

public static partial class Portrait
{
    private static IEnumerable<string> DescribeArena(HeadlessGame game)
    {
        IArenaModel arena = game.Get<IArenaModel>();
        // A league that is not set leaves a gap in its line, because an interpolated null writes
        // nothing.
        return
        [
            $"arena {arena.RatingType.Value}: elo {arena.Elo.Value} in {arena.CurrentLeague.Value?.Key}, "
                + $"at best {arena.HighestSeasonLeague.Value?.Key}, {arena.CalibrationCurrent.Value} battles placed",
            $"arena wins today: {arena.DailyWinsAmount.Value}, chest taken: {arena.DailyRewardTaken.Value}",
            .. game.Get<IShop>().Offers.Select(offer => $"arena offer {offer.Id}: {offer.Quantity} of {offer.Key} for {offer.Price}"),
        ];
    }
}
