namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// The tables in this file need no validation rules of their own. The general checks of FileReceiver are enough.

public sealed class CarNamePrefixesReceiver() : FileReceiver<CarNamePrefixesMap>("CarNamePrefixes.csv");

public sealed class CarNameSuffixesReceiver() : FileReceiver<CarNameSuffixesMap>("CarNameSuffixes.csv");
