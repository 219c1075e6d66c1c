using System.Globalization;
using System.Runtime.CompilerServices;

/// <summary>
/// Makes the invariant culture the default of all threads. Otherwise, some system languages would change minus signs and dates in files,
/// databases and messages. Texts for players are formatted in the language of the game.
/// </summary>
internal static class InvariantCulture
{
    [ModuleInitializer]
    internal static void Apply() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
}
