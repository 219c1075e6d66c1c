namespace Brassfold.Cinderlot.Lib.Storage.Receivers;

// The classes in this file only read tables. The general checks of FileReceiver are enough to validate these tables.

public sealed class RatingSuperLeagueTableReceiver() : FileReceiver<RatingSuperLeagueTable>("RatingSuperLeague.csv");

public sealed class RatingCalibrationReceiver() : FileReceiver<RatingCalibration>("RatingCalibration.csv");

public sealed class RatingFakeAiReceiver() : FileReceiver<RatingFakeAi>("RatingFakeAi.csv");

public sealed class RatingFakeNamesReceiver() : FileReceiver<RatingFakeNamesMap>("RatingFakeNames.csv");

public sealed class PlayerNameForbiddensReceiver() : FileReceiver<PlayerNameForbidden>("PlayerNameForbiddens.csv");
