namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

/// <summary>Reads the common leagues. All of them are below the super league.</summary>
public sealed class RatingLeagueTableReceiver() : FileReceiver<RatingLeagueTable>("RatingLeague.csv")
{
    protected override void ValidateRules(IStuff stuff)
    {
        foreach (RatingLeagueTable row in Items) ValidateRow(row, stuff);
        ValidatePriorities();
        ValidateBest(stuff.GlobalVariables.Arena.SuperLeagueEloStart);
    }

    private void ValidateRow(RatingLeagueTable row, IStuff stuff)
    {
        if (stuff.Get<RatingSuperLeagueTable>().FirstOrDefault(tier => tier.Priority == row.Priority) is { } rival)
            AddError(row.At(nameof(row.Priority)), $"Arena league {row.Key} priority equal to {rival.Key}. ");
        if (row.MaxRarityAmount is < 0 or > Squads.Size)
        {
            AddError(
                row.At(nameof(row.MaxRarityAmount)),
                $"Arena league {row.Key} MaxRarityAmount {row.MaxRarityAmount} is not between 0 and {Squads.Size}. ");
        }

        // If the minimum power is above the maximum, no opponent can be generated. Players could then not fight if matchmaking finds no
        // real opponent.
        if (row.BotsMinPower > row.BotsMaxPower)
            AddBuildError(row.At(nameof(row.BotsMinPower)), $"Arena league {row.Key} BotsMinPower is above BotsMaxPower. ");
        if (row.MinRarity > row.MaxRarity)
            AddBuildError(row.At(nameof(row.MinRarity)), $"Arena league {row.Key} MinRarity is above MaxRarity. ");
    }

    /// <summary>
    /// Reports gaps in the priorities of the leagues. The rules find some leagues by their priority, such as the league two below the
    /// player at the end of a season. A league with this priority must therefore exist.
    /// </summary>
    private void ValidatePriorities()
    {
        RatingLeagueTable[] leagues = [.. Items.OrderBy(row => row.Priority)];
        foreach ((RatingLeagueTable better, RatingLeagueTable row) in leagues.Zip(leagues.Skip(1)))
        {
            if (row.Priority == better.Priority + 1) continue;

            AddBuildError(
                row.At(nameof(row.Priority)),
                $"Arena league {row.Key} priority {row.Priority} does not follow {better.Priority} of {better.Key}. ");
        }
    }

    private void ValidateBest(int superLeagueStart)
    {
        if (Items.OrderByDescending(row => row.Priority).LastOrDefault() is not { } best)
        {
            AddError("RatingLeague needs at least one league. ");
            return;
        }

        if (best.StartElo >= superLeagueStart)
        {
            AddError(
                best.At(nameof(best.StartElo)),
                $"Arena SuperLeagueEloStart {superLeagueStart} less than start elo for league {best.Key}. ");
        }

        // Players of the super league also fight players of the two best common leagues, so there must be at least two common leagues.
        if (Items.Count == 1) AddBuildError(best.At(nameof(best.Key)), $"RatingLeague needs a second league below {best.Key}. ");
    }
}
