namespace Brassfold.Cinderlot.Model.Shared.Stats;

/// <summary>Calls a function whenever a stat is added, removed or changed in one of the watched providers.</summary>
public sealed class StatsWatcher<T>(Action onChange)
    where T : IReadOnlyStat
{
    public void Watch(IStatsProvidersHolder<T>? holder)
    {
        if (holder is null) return;

        foreach (IStatsProvider<T> provider in holder.StatsProviders)
            Watch(provider);
        holder.OnStatsProviderAdded += Watch;
        holder.OnStatsProviderRemoved += OnProviderRemoved;
    }

    public void Watch(IStatsProvider<T> provider)
    {
        foreach ((StatType type, T stat) in provider.Stats)
            OnStatAdded(type, stat);
        provider.OnStatAdded += OnStatAdded;
        provider.OnStatRemoved += OnStatRemoved;
    }

    /// <summary>Stops watching the stats of a collection of providers. This does not call the function.</summary>
    public void Forget(IStatsProvidersHolder<T>? holder)
    {
        if (holder is null) return;

        holder.OnStatsProviderAdded -= Watch;
        holder.OnStatsProviderRemoved -= OnProviderRemoved;
        foreach (IStatsProvider<T> provider in holder.StatsProviders)
            Forget(provider);
    }

    /// <summary>Stops watching the stats of one provider. This does not call the function.</summary>
    public void Forget(IStatsProvider<T> provider)
    {
        provider.OnStatAdded -= OnStatAdded;
        provider.OnStatRemoved -= OnStatRemoved;
        foreach ((_, T stat) in provider.Stats)
            stat.OnValueChanged -= OnValueChanged;
    }

    private void OnProviderRemoved(IStatsProvider<T> provider)
    {
        for (int i = 0; i < provider.Stats.Count; i++)
            onChange();
        Forget(provider);
    }

    private void OnStatAdded(StatType type, T stat)
    {
        onChange();
        stat.OnValueChanged += OnValueChanged;
    }

    private void OnStatRemoved(StatType type, T stat)
    {
        onChange();
        stat.OnValueChanged -= OnValueChanged;
    }

    private void OnValueChanged(decimal value) => onChange();
}
