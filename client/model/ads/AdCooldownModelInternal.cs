namespace Brassfold.Cinderlot.Model;

/// <param name="advertismentID">The video whose cooldown has changed.</param>
/// <param name="ready">Whether the video may be shown now.</param>
/// <param name="readyTime">The time from which the video may be shown, in local time. The default value if it may be shown now.</param>
public delegate void CooldownChangedDelegate(string advertismentID, bool ready, DateTime readyTime);

public interface IAdCooldownModelInternal
{
    event CooldownChangedDelegate OnCooldownChanged;

    void Init(IEnumerable<string> advertismentIDs);

    /// <summary>
    /// Prolongs the video's own cooldown and the cooldown that all videos share. Both times are in ticks of the local clock. A time in the
    /// past changes nothing.
    /// </summary>
    void UpdateCooldowns(string advertismentID, long cooldown, long globalCooldown);

    bool IsReady(string advertismentID);
    DateTime ReadyTime(string advertismentID);
}

/// <summary>Tracks when each video may be shown again: after its own cooldown and after the one that all videos share.</summary>
public sealed class AdCooldownModelInternal(TimeProvider clock) : IAdCooldownModelInternal, ITickable
{
    private readonly Dictionary<string, DateTime> cooldowns = [];
    private DateTime nextExpiry = DateTime.MaxValue;

    public event CooldownChangedDelegate? OnCooldownChanged;

    private DateTime Now => clock.GetLocalNow().DateTime;

    public void Init(IEnumerable<string> advertismentIDs)
    {
        cooldowns.Clear();
        foreach (string id in advertismentIDs) cooldowns[id] = default;
    }

    public void UpdateCooldowns(string advertismentID, long cooldown, long globalCooldown)
    {
        long now = Now.Ticks;
        if (globalCooldown > now)
        {
            foreach (string id in cooldowns.Keys.ToArray())
                Prolong(id, new DateTime(id == advertismentID ? Math.Max(cooldown, globalCooldown) : globalCooldown));
        }
        else if (cooldown > now)
        {
            Prolong(advertismentID, new DateTime(cooldown));
        }
    }

    public bool IsReady(string advertismentID) => ReadyTime(advertismentID) == default;

    public DateTime ReadyTime(string advertismentID) => cooldowns.TryGetValue(advertismentID, out DateTime end)
        ? end
        : throw new InvalidOperationException($"Uncknown advertismentID '{advertismentID}'");

    public void Tick()
    {
        DateTime now = Now;
        if (now < nextExpiry) return;

        nextExpiry = cooldowns.Values.Where(end => end > now).Append(DateTime.MaxValue).Min();
        foreach (string id in cooldowns.Keys.Where(id => !IsReady(id) && ReadyTime(id) <= now).ToArray())
        {
            Log.Info($"[ADCD] Expired: '{id}'");
            cooldowns[id] = default;
            OnCooldownChanged?.Invoke(id, true, default);
        }
    }

    private void Prolong(string id, DateTime end)
    {
        if (end <= ReadyTime(id)) return;

        Log.Info($"[ADCD] Added: '{id}' {end:HH:mm:ss}");
        cooldowns[id] = end;
        if (end < nextExpiry) nextExpiry = end;
        OnCooldownChanged?.Invoke(id, false, end);
    }
}
