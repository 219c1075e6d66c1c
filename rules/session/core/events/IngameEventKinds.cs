namespace Brassfold.Cinderlot.Lib;

/// <summary>The workshop has learnt a drawing.</summary>
public sealed class DrawingUnlockedIngameEvent(string drawingKey) : IngameEvent, IStringParamEvent
{
    public override string Key => "DrawingUnlocked";

    public string Param => drawingKey;

    public bool IsAllowEmptyParam => false;
}

/// <summary>A recipe was unlocked, or the player has received a blueprint.</summary>
public sealed class RecipeReceivedIngameEvent(string recipeKey) : IngameEvent, IStringParamEvent
{
    public override string Key => "RecipeReceived";

    public string Param => recipeKey;

    public bool IsAllowEmptyParam => true;
}

/// <summary>A quest has reached a node that opens an offer.</summary>
public sealed class QuestNodeReachedIngameEvent(string questNodeKey) : IngameEvent, IStringParamEvent
{
    public override string Key => "QuestNodeReached";

    public string Param => questNodeKey;

    public bool IsAllowEmptyParam => false;
}

/// <summary>A special offer has expired.</summary>
public sealed class SpecialOfferEndIngameEvent(string specialOfferKey) : IngameEvent, IStringParamEvent
{
    public override string Key => "SpecialOfferEnd";

    public string Param => specialOfferKey;

    public bool IsAllowEmptyParam => true;
}

/// <summary>A special offer was bought.</summary>
public sealed class SpecialOfferPurchasedIngameEvent(string specialOfferKey) : IngameEvent, IStringParamEvent
{
    public override string Key => "SpecialOfferPurchased";

    public string Param => specialOfferKey;

    public bool IsAllowEmptyParam => true;
}

/// <summary>The tavern has reached a level.</summary>
public sealed class TavernLevelupIngameEvent(int level) : IngameEvent, IDecimalParamEvent
{
    public override string Key => "TavernLevelup";

    public decimal Param => level;
}

/// <summary>The player has completed the last tutorial of a group.</summary>
public sealed class TutorialGroupCompleteIngameEvent(TutorialGroupEnum tutorialGroup) : IngameEvent, IStringParamEvent
{
    public override string Key => "TutorialGroupComplete";

    public string Param => tutorialGroup.ToString();

    public bool IsAllowEmptyParam => false;
}

/// <summary>A tutorial stage was saved.</summary>
public sealed class TutorialStageCompleteIngameEvent(string tutorialStageKey) : IngameEvent, IStringParamEvent
{
    public override string Key => "TutorialStageComplete";

    public string Param => tutorialStageKey;

    public bool IsAllowEmptyParam => false;
}
