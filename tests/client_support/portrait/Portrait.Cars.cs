/*
 * Describes the garage and the expedition map as lines of text. Most lines are produced lazily, so
 * they show the models as they are when the caller enumerates them.
 */
using Brassfold.Cinderlot.Model.Expedition;
using Brassfold.Cinderlot.Model.Map;

namespace Brassfold.Cinderlot.Tests.Play;

public static partial class Portrait
{
    private static IEnumerable<string> DescribeCars(HeadlessGame game)
    {
        IGarageModel garage = game.Get<IGarageModel>();
        // Crew and load are sorted as text, which makes the line independent of the order in the
        // models. Hero 10 therefore comes before hero 2.
        return garage.AllCars
            .Select(car => $"car {car.Index} \"{car.Name.Value}\" {car.State.Value}: "
                + $"crew {string.Join(' ', car.ReservedHeroes.Select(hero => $"{hero.Id}={hero.Health.Value:0.##}").Order())}, "
                + $"soft {car.Trunk.Soft.Value}, exp {car.Trunk.Exp.Value}, doubled {car.Trunk.Doubled.Value}, "
                + $"load {string.Join(' ', car.Trunk.Items.Select(item => $"{item.Key}={car.Peek(item.Key)}").Order())}")
            .Concat(garage.CarsStats.Select(stat => $"car stat {stat.Key}: {stat.Value.Value}"))
            .Append($"next car {garage.NewCarPrice.Value}");
    }

    private static IEnumerable<string> DescribeMap(HeadlessGame game)
    {
        foreach (Location open in game.Get<ILocationsModel>().Locations) yield return $"location {open.Key}";

        IMapModel map = game.Get<IMapModel>();
        // Without a current location, the open locations are the only lines, because there is no
        // car position, fuel or chip to describe.
        if (map.CurrentLocation.Value is not { } location) yield break;

        yield return $"car {map.CarInExpeditionIndex.Value} on {location.Key} {location.CarPositionInMatrix.Value}, "
            + $"fuel {map.CurrentCarFuel.Value}";
        foreach (IChipData chip in location.MonsterChipDatas.Concat<IChipData>(location.QuestChipDatas))
            yield return $"chip {chip.Behaviour} on {chip.Position}";
    }
}
