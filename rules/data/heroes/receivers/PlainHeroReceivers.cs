namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// For these tables, the general checks are enough.

public sealed class HeroNamesReceiver() : FileReceiver<StuffHeroName>("CharacterNames.csv");

public sealed class CharacterLevelingReceiver() : FileReceiver<CharacterLeveling>("CharacterLeveling.csv");
