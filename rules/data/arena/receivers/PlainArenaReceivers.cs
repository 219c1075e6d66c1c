namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// The tables in this file need no validation rules of their own. The general checks of FileReceiver are enough.

public sealed class RatingSuperLeagueTableReceiver() : FileReceiver<RatingSuperLeagueTable>("RatingSuperLeague.csv");

public sealed class RatingCalibrationReceiver() : FileReceiver<RatingCalibration>("RatingCalibration.csv");

public sealed class RatingFakeAiReceiver() : FileReceiver<RatingFakeAi>("RatingFakeAi.csv");

public sealed class RatingFakeNamesReceiver() : FileReceiver<RatingFakeNamesMap>("RatingFakeNames.csv");

public sealed class PlayerNameForbiddensReceiver() : FileReceiver<PlayerNameForbidden>("PlayerNameForbiddens.csv");
