using Brassfold.Cinderlot.Model.Shared.Battle;
using Brassfold.Cinderlot.View.Battle;
using Brassfold.Cinderlot.ViewModel.Battle;
using NSubstitute;
using static Cinderlot.Client.View.Tests.GameTables;

namespace Cinderlot.Client.View.Tests.Widgets;

[Trait("Category", "Content")]
public sealed class PictureTests
{
    // The file or folder in which designers add each kind of image, and the path by which the game loads it.
    private static readonly Dictionary<string, (string Source, Func<string, string> PathOf)> Kinds = new()
    {
        ["item"] = ("art/items.xml", Helper.GetInventoryIconPath),
        ["material"] = ("art/items.xml", Helper.GetCraftItemIconPath),
        ["mod"] = ("art/items.xml", Helper.GetModItemIconPath),
        ["skill"] = ("art/items.xml", key => "Textures/ForTesting/Skills/" + key),
        ["face"] = ("art/figures and art/characters.xml", Helper.GetHeroIconSpritePath),
        ["battlefield"] = ("art/battle.xml", key => $"FightComponents/Backgrounds/{key}/0"),
        ["speaker"] = ("art/figures and art/characters.xml", key => "Textures/Characters/Portraits/" + key),
        ["location card"] = ("tools/land/places/Terrains.cs, as its Card", key => "expedition/places/" + key),
        ["offer"] = ("art/offers.xml", key => "Textures/Shop/SpecialOffer/Mini/ui_shop_specialoffer_mini_" + key),
        ["offer's splash"] = ("art/shop", key => "Textures/Shop/SpecialOffer/Large/ui_shop_specialoffer_large_" + key),
    };

    [Fact]
    public void Every_stat_has_an_icon_and_texts()
    {
        using var test = new TestWindow("Well", _ => { });
        var texts = test.Get<ILocalization>();

        Assert.All(Enum.GetValues<StatType>().Except([StatType.None]), stat =>
        {
            Assert.NotNull(test.Stage.Resources.Load<Sprite>($"text/{stat.LowerName()}"));
            Assert.DoesNotContain('#', stat.GetEffectForm(texts) + stat.GetEffectDmg(texts));
        });
    }

    [Fact]
    public void Every_currency_and_every_resource_has_an_icon()
    {
        using var stage = new Stage(new() { Content = GameStage.Content });
        string[] icons =
        [
            .. Enum.GetValues<CurrencyEnum>().Select(currency => currency.LowerName()),
            .. OwnedResources.All.Select(resource => resource.LowerName()),
        ];
        Assert.All(icons, icon => Assert.NotNull(stage.Resources.Load<Sprite>($"text/{icon}")));
    }

    [Fact]
    public void Every_skill_effect_that_lasts_several_turns_has_an_icon_and_texts()
    {
        using var test = new TestWindow("Well", _ => { });
        var texts = test.Get<ILocalization>();

        Assert.All(BattleHelper.TimedEffects, type =>
        {
            var row = Substitute.For<ISkillInfoRow>();
            row.EffectType.Returns(type);
            row.StatType.Returns(StatType.PhysicalDamage);

            Assert.NotNull(test.Stage.Resources.Load<Sprite>($"text/{TimedSkillView.GetIconName(type, row.StatType)}"));
            Assert.DoesNotMatch(
                @"#\w+#",
                $"{SkillEffectTexts.InfoOf(row, texts)} {SkillEffectTexts.HeaderOf(row, texts)} {SkillEffectTexts.MessageOf(row, texts)}");
        });
    }

    [Theory]
    [InlineData("EquipmentCommon", "Key", "item")]
    [InlineData("EquipmentUniqueKeys", "GraphicsKey", "item")]
    [InlineData("ChestKeys", "GraphicsKey", "item")]
    [InlineData("QuestItems", "GraphicsKey", "item")]
    [InlineData("TalismanKeys", "ArtKey", "item")]
    [InlineData("CraftNaniteKeys", "ArtKey", "item")]
    [InlineData("TavernContracts", "ArtKey", "item")]
    [InlineData("CraftMaterials", "Key", "material")]
    [InlineData("CraftModKeys", "Key", "mod")]
    [InlineData("SkillList", "SkillIcon", "skill")]
    [InlineData("CharacterAppearance", "Key", "face")]
    [InlineData("MonsterBaseParam", "Key", "face")]
    [InlineData("NPCKeys", "IconKey", "speaker")]
    [InlineData("TutorialStages", "IconId", "speaker")]
    [InlineData("DungeonCombatBackgrounds", "BackgoundKey", "battlefield")]
    [InlineData("Dungeons", "Key", "location card")]
    [InlineData("ShopSpecialOffersKeys", "ArtShop", "offer")]
    [InlineData("ShopSpecialOffersKeys", "ArtSplash", "offer's splash")]
    public void Every_item_and_character_in_the_game_tables_has_an_image(string table, string column, string kind)
    {
        using var stage = new Stage(new() { Content = GameStage.Content });

        string[] keys = Column(table, column);
        (string source, Func<string, string> pathOf) = Kinds[kind];
        string[] missing =
        [
            .. from row in keys.Index()
               let path = pathOf(row.Item)
               where stage.Resources.Load<Sprite>(path) is null
               select $"{table}.csv({row.Index + 2}): The image {path} for \"{row.Item}\" is missing. Add or correct it in {source}",
        ];

        Assert.NotEmpty(keys);
        Assert.True(missing.Length == 0, string.Join('\n', missing));
    }

    [Fact]
    public void Every_skill_against_enemies_has_an_animation_that_moves_to_its_target()
    {
        using var stage = new Stage(new() { Content = GameStage.Content });
        Dictionary<string, string> targets = Column("SkillEffects", "Key").Zip(Column("SkillEffects", "TargetType")).ToDictionary();

        string[] skills = [.. from skill in Column("SkillList", "Key").Zip(Column("SkillList", "EffectMain"))
                              where targets[skill.Second] == "Enemy"
                              select skill.First];

        Assert.NotEmpty(skills);
        Assert.Equal([], skills.Where(skill => stage.Resources.Load<FlightView>($"FX/Flights/{skill}") is null));
    }
}
