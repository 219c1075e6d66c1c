namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// These tables have no rules beyond their unique columns.

public sealed class DefaultTutorialsStuffReciever() : FileReceiver<DefaultTutorialsStuff>("DefaultTutorials.csv");

public sealed class FtueSpecificTutorialsStuffReciever() : FileReceiver<FtueSpecificTutorialStuff>("FtueSpecificTutorials.csv");

public sealed class TutorialStartSquadReceiver() : FileReceiver<TutorialStartSquad>("TutorialStartSquad.csv");
