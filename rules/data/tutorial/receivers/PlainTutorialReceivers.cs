namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// The tables in this file need no validation rules of their own. The general checks of FileReceiver are enough.

public sealed class DefaultTutorialsStuffReciever() : FileReceiver<DefaultTutorialsStuff>("DefaultTutorials.csv");

public sealed class FtueSpecificTutorialsStuffReciever() : FileReceiver<FtueSpecificTutorialStuff>("FtueSpecificTutorials.csv");

public sealed class TutorialStartSquadReceiver() : FileReceiver<TutorialStartSquad>("TutorialStartSquad.csv");
