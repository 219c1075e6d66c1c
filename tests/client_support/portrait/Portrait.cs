using System.Reflection;
using Brassfold.Cinderlot.Model.Manor;
using Brassfold.Cinderlot.Model.Quests;

namespace Brassfold.Cinderlot.Tests.Play;

/// <summary>What the models hold of the player, as sorted lines by which two moments can be compared.</summary>
/// <remarks>A feature adds a private method of the same shape, named Describe and something, in a file of its own.</remarks>
public static partial class Portrait
{
    private static readonly MethodInfo[] Parts = Array.FindAll(
        typeof(Portrait).GetMethods(BindingFlags.Static | BindingFlags.NonPublic), method => method.Name.StartsWith("Describe"));

    public static string[] Of(HeadlessGame game) =>
    [
        .. Parts
            .SelectMany(part => part.CreateDelegate<Func<HeadlessGame, IEnumerable<string>>>()(game))
            .Order(StringComparer.Ordinal),
    ];

    private static IEnumerable<string> DescribeCurrencies(HeadlessGame game) =>
        game.Get<IPlayerCurrenciesModel>().Currencies.Select(currency => $"currency {currency.Key}: {currency.Value.Value}");

    private static IEnumerable<string> DescribeResources(HeadlessGame game) =>
        game.Get<IPlayerResourcesModel>().Resources.Select(resource => $"resource {resource.Key}: {resource.Value.Value:0.##}");

    private static IEnumerable<string> DescribeQuests(HeadlessGame game) =>
        game.Get<IQuestManager>().Logs.Select(log => $"quest {log.ID}: {log.DescriptionKey.Value}");
}
