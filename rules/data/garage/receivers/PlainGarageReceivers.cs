namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// These tables have no rules beyond their unique columns.

public sealed class CarNamePrefixesReceiver() : FileReceiver<CarNamePrefixesMap>("CarNamePrefixes.csv");

public sealed class CarNameSuffixesReceiver() : FileReceiver<CarNameSuffixesMap>("CarNameSuffixes.csv");
