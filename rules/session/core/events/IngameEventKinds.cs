namespace Brassfold.Cinderlot.Lib;

/// <summary>Raised when the workshop unlocks a design, and at each login for all designs that its levels have unlocked.</summary>
public sealed class DrawingUnlockedIngameEvent(string drawingKey) : IngameEvent, IStringParamEvent
{
    public override string Key => "DrawingUnlocked";

    public string Param => drawingKey;

    public bool IsAllowEmptyParam => false;
}

/// <summary>
/// Raised with each <see cref="DrawingUnlockedIngameEvent"/>, when the player learns a blueprint, and in some cases when he receives more
/// blueprints with a known recipe.
/// </summary>
public sealed class RecipeReceivedIngameEvent(string recipeKey) : IngameEvent, IStringParamEvent
{
    public override string Key => "RecipeReceived";

    public string Param => recipeKey;

    public bool IsAllowEmptyParam => true;
}

/// <summary>Describes that a quest has reached a node that opens an offer. It is never raised, but only used to find this offer.</summary>
public sealed class QuestNodeReachedIngameEvent(string questNodeKey) : IngameEvent, IStringParamEvent
{
    public override string Key => "QuestNodeReached";

    public string Param => questNodeKey;

    public bool IsAllowEmptyParam => false;
}

/// <summary>Raised when a special offer expires.</summary>
public sealed class SpecialOfferEndIngameEvent(string specialOfferKey) : IngameEvent, IStringParamEvent
{
    public override string Key => "SpecialOfferEnd";

    public string Param => specialOfferKey;

    public bool IsAllowEmptyParam => true;
}

/// <summary>Raised when the player has bought a special offer.</summary>
public sealed class SpecialOfferPurchasedIngameEvent(string specialOfferKey) : IngameEvent, IStringParamEvent
{
    public override string Key => "SpecialOfferPurchased";

    public string Param => specialOfferKey;

    public bool IsAllowEmptyParam => true;
}

/// <summary>Raised when the tavern reaches a new level.</summary>
public sealed class TavernLevelupIngameEvent(int level) : IngameEvent, IDecimalParamEvent
{
    public override string Key => "TavernLevelup";

    public decimal Param => level;
}

/// <summary>Raised when the player completes the last tutorial of a group.</summary>
public sealed class TutorialGroupCompleteIngameEvent(TutorialGroupEnum tutorialGroup) : IngameEvent, IStringParamEvent
{
    public override string Key => "TutorialGroupComplete";

    public string Param => tutorialGroup.ToString();

    public bool IsAllowEmptyParam => false;
}

/// <summary>Raised when the player completes a tutorial stage and the server saves it.</summary>
public sealed class TutorialStageCompleteIngameEvent(string tutorialStageKey) : IngameEvent, IStringParamEvent
{
    public override string Key => "TutorialStageComplete";

    public string Param => tutorialStageKey;

    public bool IsAllowEmptyParam => false;
}
