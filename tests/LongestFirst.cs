using System.Reflection;
using Xunit.Abstractions;

/// <summary>
/// Starts this test class before the others. If it started last, it would keep one core busy while the other cores are idle.
/// </summary>
[AttributeUsage(AttributeTargets.Class)]
internal sealed class TakesLongAttribute : Attribute;

/// <summary>
/// Starts the classes with <see cref="TakesLongAttribute"/> first. Without this, the order of the test classes is random.
/// </summary>
internal sealed class LongestFirst : ITestCollectionOrderer
{
    private static readonly string[] Longest =
        [.. typeof(LongestFirst).Assembly.GetTypes().Where(type => type.IsDefined(typeof(TakesLongAttribute))).Select(type => $"{type}")];

    public IEnumerable<ITestCollection> OrderTestCollections(IEnumerable<ITestCollection> classes) =>
        classes.OrderByDescending(each => Array.Exists(Longest, each.DisplayName.EndsWith));
}
