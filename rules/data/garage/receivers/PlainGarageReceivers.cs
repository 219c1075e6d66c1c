namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// For these tables, the general checks are enough.

public sealed class CarNamePrefixesReceiver() : FileReceiver<CarNamePrefixesMap>("CarNamePrefixes.csv");

public sealed class CarNameSuffixesReceiver() : FileReceiver<CarNameSuffixesMap>("CarNameSuffixes.csv");
