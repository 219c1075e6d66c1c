namespace Brassfold.Cinderlot.Lib.Storage;

// These attributes define which columns a property reads. A property has at most one of them.

/// <summary>The property reads the column with this name instead of its own name. Its setter need not be public.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataNameAttribute(string name = "") : Attribute
{
    public string Name => name;
}

/// <summary>The list contains the cells of all columns with the same prefix: Skill1, Skill2 and so on.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataListAttribute(string startName) : Attribute
{
    public string Name => startName;
}

/// <summary>
/// The map is read from pairs of columns with the same suffix: BonusParam1 contains a key, and BonusAmount1 contains its value.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataDictAttribute(string key, string value, string? skipKey = null) : Attribute
{
    public string Key => key;
    public string Value => value;

    /// <summary>If the key cell contains exactly this text, the pair is skipped.</summary>
    public string? SkipKey => skipKey;
}

/// <summary>The map is read from all columns with the same prefix. The rest of the column name is the key: StatSpeed.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataDictValuesAttribute(string prefix, string? skipKey = null) : Attribute
{
    public string Prefix => prefix;

    /// <summary>If the complete lowercase name of a column is exactly this text, the column is skipped.</summary>
    public string? SkipKey => skipKey;
}

/// <summary>The list contains objects whose properties read numbered columns: Param1 and Amount1, Param2 and Amount2.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataObjectListAttribute : Attribute;

/// <summary>The object is read from the same line as its row.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataObjectAttribute : Attribute;
