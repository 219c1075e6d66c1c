using Brassfold.Cinderlot.Model.Developer;

namespace Brassfold.Cinderlot.ViewModel.Developer;

public interface ICraftToolViewModel : IToolViewModel
{
    IToolPick Equipment { get; }

    /// <summary>The search field for the next mod, or for the next affix of the last mod.</summary>
    IToolPick Next { get; }

    /// <summary>
    /// Whether the equipment is common, which means not unique. Only then can the user choose its rarity, mods and blacksmith level.
    /// </summary>
    IReadOnlyModelItem<bool> IsCommon { get; }

    IReadOnlyModelItem<int> BlacksmithLevel { get; }

    /// <summary>The selected mods with their affixes. Listeners are also notified when a mod gets another affix.</summary>
    IReadOnlyModelItem<IReadOnlyList<TModViewModel>> Result { get; }

    IReadOnlyModelItem<bool> CanAddMod { get; }

    /// <summary>Whether mods can be removed. This is impossible for unique equipment and while the user selects a mod or affix.</summary>
    IReadOnlyModelItem<bool> CanClearMod { get; }

    IReadOnlyModelItem<bool> CanSend { get; }

    void SetRarity(RarityEnum rarity);
    void SetBlacksmithLevel(int level);
    void AddMod();
    void ClearMod(TModViewModel mod);
    void Send();
}

/// <summary>
/// View-model of the developer panel that creates equipment. The user selects its key, and then one mod after another with its affixes.
/// </summary>
public sealed class CraftToolViewModel : ToolViewModel, ICraftToolViewModel
{
    private const int ModsOfCommonPieces = 2;

    private readonly ICraftToolModel model;
    private readonly ToolPick<string> equipment = new(key => key, key => key);
    private readonly ToolPick<string> next = new(key => key, key => key);
    private readonly ModelItem<bool> isCommon = new(false);
    private readonly ModelItem<int> blacksmithLevel = new(1);
    private readonly ModelItem<IReadOnlyList<TModViewModel>> result = new([]);
    private readonly ModelItem<bool> canAddMod = new(false);
    private readonly ModelItem<bool> canClearMod = new(false);
    private readonly ModelItem<bool> canSend = new(false);
    private RarityEnum rarity;
    private bool choosesMod;

    public CraftToolViewModel(ICraftToolModel model) : base(model, "Craft", "Receiving equipment keys...")
    {
        this.model = model;
        equipment.OnChosen += StartOver;
        next.OnChosen += Next_OnChosen;
    }

    public IToolPick Equipment => equipment;

    public IToolPick Next => next;

    public IReadOnlyModelItem<bool> IsCommon => isCommon;

    public IReadOnlyModelItem<int> BlacksmithLevel => blacksmithLevel;

    public IReadOnlyModelItem<IReadOnlyList<TModViewModel>> Result => result;

    public IReadOnlyModelItem<bool> CanAddMod => canAddMod;

    public IReadOnlyModelItem<bool> CanClearMod => canClearMod;

    public IReadOnlyModelItem<bool> CanSend => canSend;

    public void SetRarity(RarityEnum value)
    {
        rarity = value;
        StartOver();
    }

    public void SetBlacksmithLevel(int level) => blacksmithLevel.Set(Math.Max(1, level));

    public void AddMod()
    {
        choosesMod = true;
        OfferNextChoice();
    }

    public void ClearMod(TModViewModel mod)
    {
        result.Set([.. result.Value.Where(each => each != mod)]);
        OfferNextChoice();
    }

    public void Send() => model.Send(equipment.Value!, blacksmithLevel.Value, [.. result.Value.Select(mod => mod.ToMod())]);

    protected override void OnReady()
    {
        if (equipment.Value is null) equipment.Offer([.. model.Keys.Unique, .. model.Keys.Common]);
        else if (model.Mods is null) StartOver(); // the last request for the mods has failed
        else OfferNextChoice();
    }

    private void StartOver()
    {
        choosesMod = false;
        result.Set([]);
        next.Offer([]);
        string? key = equipment.Value;
        isCommon.Set(key is not null && !model.IsKeyUnique(key));
        if (key is null) SetStatus("Select equipment key...");
        else if (isCommon.Value) model.UpdateMods(rarity);
        else model.UpdateUniqueMods(key);
        canAddMod.Set(false);
        canSend.Set(false);
    }

    /// <summary>Offers the next mod or affix that must be selected.</summary>
    private void OfferNextChoice()
    {
        TMods mods = model.Mods!;
        if (!isCommon.Value && result.Value.Count == 0) result.Set([new TModViewModel(mods.Mods[0])]);

        bool needsAffix = result.Value.Any(mod => !mod.IsComplete);
        int requiredMods = isCommon.Value ? ModsOfCommonPieces : 1;
        canAddMod.Set(!choosesMod && !needsAffix && result.Value.Count < requiredMods);
        canClearMod.Set(!choosesMod && !needsAffix && isCommon.Value);
        canSend.Set(!choosesMod && !needsAffix && result.Value.Count == requiredMods);

        if (canAddMod.Value) SetStatus("Add mod...");
        else if (choosesMod) SetStatus("Select mod...");
        else if (needsAffix) SetStatus("Select affix...");
        next.Offer(
            choosesMod ? mods.Mods.Select(mod => mod.Key)
            : needsAffix ? result.Value[^1].NextAffixes.Select(affix => affix.Key)
            : []);
    }

    private void Next_OnChosen()
    {
        if (next.Value is not { } key) return;

        TMods mods = model.Mods!;
        if (choosesMod)
        {
            choosesMod = false;
            result.Set([.. result.Value, new TModViewModel(mods.Mods.First(mod => mod.Key == key))]);
        }
        else
        {
            TModViewModel open = result.Value[^1];
            open.Add(new TAffixViewModel(open.NextAffixes.First(affix => affix.Key == key), mods.Deviation));
            result.Set([.. result.Value]);
        }

        OfferNextChoice();
    }
}
