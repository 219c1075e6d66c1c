namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// These tables have no rules beyond their unique columns.

public sealed class HeroNamesReceiver() : FileReceiver<StuffHeroName>("CharacterNames.csv");

public sealed class CharacterLevelingReceiver() : FileReceiver<CharacterLeveling>("CharacterLeveling.csv");
