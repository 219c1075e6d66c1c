namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// The classes in this file only read tables. The general checks of FileReceiver are enough to validate these tables.

public sealed class HeroNamesReceiver() : FileReceiver<StuffHeroName>("CharacterNames.csv");

public sealed class CharacterLevelingReceiver() : FileReceiver<CharacterLeveling>("CharacterLeveling.csv");
