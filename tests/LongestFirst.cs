using System.Reflection;
using Xunit.Abstractions;

/// <summary>Has a class of tests begin before the others: begun last, it would keep one core busy while the rest are idle.</summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class TakesLongAttribute : Attribute;

/// <summary>Each run otherwise has an order of its own.</summary>
internal sealed class LongestFirst : ITestCollectionOrderer
{
    private static readonly string[] Longest =
        [.. typeof(LongestFirst).Assembly.GetTypes().Where(type => type.IsDefined(typeof(TakesLongAttribute))).Select(type => $"{type}")];

    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> classes) =>
        classes.OrderByDescending(each => Array.Exists(Longest, each.DisplayName.EndsWith));
}
