namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>A stat of a creature or item that can be changed.</summary>
public interface IStat : IReadOnlyStat
{
    new decimal Value { get; set; }
}
