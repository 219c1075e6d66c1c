using Brassfold.Cinderlot.Lib.Storage.Maps;

namespace Brassfold.Cinderlot.Model.Map;

/// <summary>A monster squad, a person, an object or the exit on a cell of the map.</summary>
public interface IChipData
{
    Int2 Position { get; }
    bool IsHidden { get; }

    /// <summary>The ID of the quest spawner that has placed this object on the map, or 0 if it does not belong to a quest.</summary>
    uint SpawnerID { get; }

    /// <summary>The name of the prefab that displays this squad, person or object on the map.</summary>
    string Behaviour { get; }

    /// <summary>Marks a hidden squad, person or object as visible. Called when the map shows it.</summary>
    void OnOpen();
}

/// <summary>A squad that attacks a car on a neighbouring cell.</summary>
public sealed class MonsterChipData(string squadKey, Int2 position, bool isHidden, uint spawnerID, ThreatLevelEnum threatLevel) : IChipData
{
    public string SquadKey { get; } = squadKey;
    public Int2 Position { get; } = position;
    public bool IsHidden { get; set; } = isHidden;
    public uint SpawnerID { get; } = spawnerID;
    public ThreatLevelEnum ThreatLevel { get; } = threatLevel;

    /// <summary>Whether the map marks the squad with a skull, to warn the player of its strength.</summary>
    public bool HasSkull => ThreatLevel is ThreatLevelEnum.Medium or ThreatLevelEnum.High;

    public string Behaviour => ThreatLevel switch
    {
        ThreatLevelEnum.Medium => "mob_medium",
        ThreatLevelEnum.High => "mob_high",
        _ => "mob_low",
    };

    public void OnOpen() => IsHidden = false;
}

/// <summary>A person or an object of a quest. If it is impassible, a car that drives across its cell stops there.</summary>
public sealed class QuestChipData(string key, Int2 position, bool isHidden, bool impassible, uint spawnerID, string? behaviour) : IChipData
{
    public string Key { get; } = key;
    public Int2 Position { get; } = position;
    public bool IsHidden { get; set; } = isHidden;
    public bool Impassible { get; } = impassible;
    public uint SpawnerID { get; } = spawnerID;
    public string Behaviour { get; } = string.IsNullOrEmpty(behaviour) ? "question" : behaviour;

    public void OnOpen() => IsHidden = false;
}

/// <summary>The cell from which the car can return to town.</summary>
public sealed class RecallChipData(Int2 position) : IChipData
{
    public Int2 Position { get; } = position;
    public bool IsHidden => false;
    public uint SpawnerID => throw new NotSupportedException("SpawnerID not supported by RecallChipData");
    public string Behaviour => throw new NotSupportedException("Behaviour not supported by RecallChipData");

    public void OnOpen()
    {
    }
}
