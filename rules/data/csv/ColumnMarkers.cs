namespace Brassfold.Cinderlot.Lib.Storage;

// The markers by which a row type tells the reader where its properties come from. A property has at most one of them.

/// <summary>The property reads the column of this name instead of its own, even through a setter that is not public.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataNameAttribute(string name = "") : Attribute
{
    public string Name => name;
}

/// <summary>The list holds the cells of all columns whose names begin alike: Skill1, Skill2 and so on.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataListAttribute(string startName) : Attribute
{
    public string Name => startName;
}

/// <summary>The map is read from pairs of columns whose names end alike: BonusParam1 holds a key, BonusAmount1 its value.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataDictAttribute(string key, string value, string? skipKey = null) : Attribute
{
    public string Key => key;
    public string Value => value;

    /// <summary>A pair whose key cell says exactly this is left out.</summary>
    public string? SkipKey => skipKey;
}

/// <summary>The map is read from all columns whose names begin alike, and the rest of each name is the key: StatSpeed.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataDictValuesAttribute(string prefix, string? skipKey = null) : Attribute
{
    public string Prefix => prefix;

    /// <summary>The column whose whole lower-cased name is exactly this is left out.</summary>
    public string? SkipKey => skipKey;
}

/// <summary>The list holds objects whose properties read numbered columns: Param1 and Amount1, Param2 and Amount2.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataObjectListAttribute : Attribute;

/// <summary>The object is filled from the same line as the row that holds it.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataObjectAttribute : Attribute;
