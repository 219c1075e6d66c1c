namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// The classes in this file only read tables. The general checks of FileReceiver are enough to validate these tables.

public sealed class DefaultTutorialsStuffReciever() : FileReceiver<DefaultTutorialsStuff>("DefaultTutorials.csv");

public sealed class FtueSpecificTutorialsStuffReciever() : FileReceiver<FtueSpecificTutorialStuff>("FtueSpecificTutorials.csv");

public sealed class TutorialStartSquadReceiver() : FileReceiver<TutorialStartSquad>("TutorialStartSquad.csv");
