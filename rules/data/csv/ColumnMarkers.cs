namespace Brassfold.Cinderlot.Lib.Storage;

// The attributes in this file define which columns of a table a property reads. A property can use only one of them.

/// <summary>
/// Makes a property read the column with this name instead of the column with its own name. The property's setter need not be public.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataNameAttribute(string name = "") : Attribute
{
    public string Name => name;
}

/// <summary>Makes a list property read all columns with the same prefix, such as Skill1 and Skill2.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataListAttribute(string startName) : Attribute
{
    public string Name => startName;
}

/// <summary>
/// Makes a dictionary property read pairs of columns with the same suffix, such as BonusParam1 for a key and BonusAmount1 for its value.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataDictAttribute(string key, string value, string? skipKey = null) : Attribute
{
    public string Key => key;
    public string Value => value;

    /// <summary>The text of key cells that mark an unused pair. Such pairs are skipped.</summary>
    public string? SkipKey => skipKey;
}

/// <summary>
/// Makes a dictionary property read all columns with the same prefix. The rest of the column name is the key, such as Speed in StatSpeed.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataDictValuesAttribute(string prefix, string? skipKey = null) : Attribute
{
    public string Prefix => prefix;

    /// <summary>The complete lowercase name of a column that is skipped although it has the prefix.</summary>
    public string? SkipKey => skipKey;
}

/// <summary>
/// Makes a list property read objects from numbered columns, such as Param1 and Amount1 for the properties of the first object.
/// </summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataObjectListAttribute : Attribute;

/// <summary>Makes a property read an object whose own properties are columns of the same table.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class DataObjectAttribute : Attribute;
