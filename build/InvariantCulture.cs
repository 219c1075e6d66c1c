using System.Globalization;
using System.Runtime.CompilerServices;

/// <summary>
/// Lets a program write for files, databases and other programs alike on every machine: some systems have another minus sign or calendar.
/// What the player reads is written as his language in the game has it.
/// </summary>
internal static class InvariantCulture
{
    [ModuleInitializer]
    internal static void Apply() => CultureInfo.DefaultThreadCurrentCulture = CultureInfo.InvariantCulture;
}
