using System.Globalization;
using System.Runtime.CompilerServices;

/// <summary>Lets the tests write numbers alike on every machine: some systems have another minus sign.</summary>
internal static class InvariantCulture
{
    [ModuleInitializer]
    internal static void Apply() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
}
