namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// For these tables, the general checks are enough.

public sealed class DefaultTutorialsStuffReciever() : FileReceiver<DefaultTutorialsStuff>("DefaultTutorials.csv");

public sealed class FtueSpecificTutorialsStuffReciever() : FileReceiver<FtueSpecificTutorialStuff>("FtueSpecificTutorials.csv");

public sealed class TutorialStartSquadReceiver() : FileReceiver<TutorialStartSquad>("TutorialStartSquad.csv");
