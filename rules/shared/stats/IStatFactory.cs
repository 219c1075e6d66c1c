namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>Makes stats of value 0 in the form that its side of the game works with.</summary>
public interface IStatFactory<out T>
{
    T Create(StatType type);

    T CreateTalismanStat(StatType type);
}
