namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>Creates stats with the value 0. Client and server use different types of stats.</summary>
public interface IStatFactory<out T>
{
    T Create(StatType type);

    T CreateTalismanStat(StatType type);
}
