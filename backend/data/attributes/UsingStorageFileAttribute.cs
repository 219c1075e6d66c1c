namespace Zelkor.ZelkorLib.Data.Attributes;

/// <summary>Names a data file that the host must provide to the assembly.</summary>
[AttributeUsage(AttributeTargets.Assembly, AllowMultiple = true)]
public sealed class UsingStorageFileAttribute(string filename, bool onlyExactVersion = false) : Attribute
{
    public string Filename { get; } = filename;

    /// <remarks>For other programs. The game does not use this.</remarks>
    public bool OnlyExactVersion { get; } = onlyExactVersion;
}
