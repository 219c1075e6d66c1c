using System.Globalization;
using Brassfold.Cinderlot.Model.Items;

namespace Brassfold.Cinderlot.Model.Avanpost;

public interface IAvailableMissionModel : INewNotificationEntity
{
    ulong Id { get; }
    string Key { get; }
    string Faction { get; }
    TimeSpan DurationTime { get; }
    decimal RequirePower { get; }

    /// <summary>Whether the player must buy the slot of this mission first.</summary>
    bool IsLocked { get; }

    IReadOnlyList<IItem> RewardItems { get; }

    /// <summary>The required role for each slot of the squad. A slot without a role cannot contain a hero.</summary>
    IReadOnlyList<CharacterRoleEnum> RequireRoles { get; }

    IReadOnlyList<ICurrencyInfo> RewardCurrencies { get; }
    int FameReward { get; }
    int FactionReward { get; }
}

/// <summary>A mission on the notice board.</summary>
public sealed class AvailableMissionModel(ulong id, string key, string faction) : IAvailableMissionModel
{
    public ulong Id => id;

    public string Key => key;

    public string Faction => faction;

    public TimeSpan DurationTime { get; init; }

    public decimal RequirePower { get; init; }

    public bool IsLocked { get; set; }

    public IReadOnlyList<IItem> RewardItems { get; init; } = [];

    public IReadOnlyList<CharacterRoleEnum> RequireRoles { get; init; } = [];

    public IReadOnlyList<ICurrencyInfo> RewardCurrencies { get; init; } = [];

    public int FameReward { get; init; }

    public int FactionReward { get; init; }

    public NewNotificationEntityEnum EntityType => NewNotificationEntityEnum.Mission;

    public string EntityKey => id.ToString(CultureInfo.InvariantCulture);
}
