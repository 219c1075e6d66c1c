namespace Brassfold.Cinderlot.Lib.Data;

/// <summary>Thrown if a field of an old record cannot be migrated to the next version.</summary>
public sealed class SaveUpgradeException(int version, string field, Exception cause)
    : Exception($"Can not upgrade {field} of a version {version} save: {cause.Message}", cause)
{
    /// <summary>The version of the record before the failed migration.</summary>
    public int Version { get; } = version;

    /// <summary>The path to the field that could not be migrated, such as "Garage.Cars.Loot".</summary>
    public string Field { get; } = field;
}
