namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>A stat as its owner sees it.</summary>
public interface IStat : IReadOnlyStat
{
    new decimal Value { get; set; }
}
