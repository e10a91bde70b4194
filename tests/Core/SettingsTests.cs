using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Tests;

public sealed class SettingsTests : InWorld
{
    public SettingsTests() => ReadBuiltIn();

    public override void Dispose()
    {
        base.Dispose();
        ReadBuiltIn();
    }

    static void ReadBuiltIn()
    {
        GameVars.initConfig(Documents.BuiltIn("config.json"));
        GameVars.configVarsFromJSON(Documents.BuiltIn("vars.json"));
    }

    [Fact]
    public void Readings_forgive_or_refuse_as_each_key_wants()
    {
        GameVars.TOURNAMENT = true;
        Settings.Put(nameof(GameVars.BANTIME), 7);
        GameVars.initConfig("""{"bundle_size": 200.5, "glider": 0, "spectator": "False", "ranked_start_first": " 30 "}""");
        Assert.Equal((false, 0, true, false, 30, 7), (GameVars.TOURNAMENT, GameVars.BUNDLE_SIZE, GameVars.wGlider,
            GameVars.wSpectator, GameVars.TIMETOSTARTRANKEDFIRST, GameVars.BANTIME));

        GameVars.initConfig("""{"assets_url": "https://pictures.example/game", "internal_url": "http://10.0.0.1/"}""");
        Assert.Equal(("https://pictures.example/game/", "http://10.0.0.1/", ""), (GameVars.ASSETS_URL, GameVars.INTERNAL_URL, GameVars.VIDEO_IMAGES_URL));

        foreach (var wrong in (string[])["""{"ban_time": 1.5}""", """{"duo_match": "yes"}""", """{"time_zone": "1,5"}""", "[]", ""])
            Assert.Throws<FormatException>(() => GameVars.initConfig(wrong));

        GameVars.configVarsFromJSON("""{"GameVars": {"GOLD_FACTOR_FOR_BOT": 1.5, "horizontalLayout": true, "BASEHEALINGFACTOR": 1.5}, "ArenaModifier": {"Towers": [3, 4]}, "detonator": {"detonator": {"x": 1}}}""");
        Assert.Equal((0f, false, 1.5f), (GameVars.GOLD_FACTOR_FOR_BOT, GameVars.horizontalLayout, GameVars.BASEHEALINGFACTOR));
        Assert.Equal([3, 4, 1], GameVars.ArenaModifier_Towers[..3]);
        Assert.Equal(1, GameVars.actorVars!["detonator"]["x"].Int);
        Assert.Throws<FormatException>(() => GameVars.configVarsFromJSON("""{"Heroes": {"cop": {}}, "Minions": {"cop": {}}}"""));
        Assert.Throws<FormatException>(() => GameVars.configVarsFromJSON("""{"GameVars": {"GLOBALPOWERUNLOCKLEVEL": [2, 4, 6, 8], "NPC_GOLD_REWARD": [7], "NPC_GOLD_INSTANT_COINS_REWARD": [1, 2, 3]}}"""));
        Assert.Equal((6, 7, 0, 2), (GameVars.GLOBALPOWERUNLOCKLEVEL[2], GameVars.NPC_GOLD_REWARD[0], GameVars.NPC_GOLD_REWARD[1],
            GameVars.NPC_GOLD_INSTANT_COINS_REWARD[1]));
    }

    /// <summary>With its place, and only once.</summary>
    [Theory]
    [InlineData("""{"Heroes": {"cop": {"role": "tank"}}, "Minions": {"cop": {}}}""", "vars: \"cop\" has two entries")]
    [InlineData("{\n\"Heroes\": x}", "line 2, column 11")]
    [InlineData("", "vars: The document is empty.")]
    public void A_document_that_cant_be_used_is_told_about_and_replaced(string text, string told)
    {
        Documents.Add();
        List<string> errors = [];
        void Hear(string message, string stack, LogKind kind)
        {
            if (kind == LogKind.Error)
                errors.Add(message);
        }
        Log.Written += Hear;
        LoadVars.Apply("vars", text, GameVars.configVarsFromJSON);
        Log.Written -= Hear;
        Assert.Contains(told, Assert.Single(errors));
        Assert.Equal("support", HeroStatsUtils.Entry(GameVars.TypeOfHero.cop)["role"].Text);
    }

    [Fact]
    public void Each_kind_of_name_finds_its_own()
    {
        Assert.Equal((GameVars.TypeOfHero.zedu, GameVars.TypeOfCategory.zedu),
            (GameVars.ConvertCategoryToHero(GameVars.TypeOfCategory.zedu), GameVars.ConvertHeroToCategory(GameVars.TypeOfHero.zedu)));
        Assert.Equal(GameVars.TypeOfHero.undefined, GameVars.ConvertCategoryToHero(GameVars.TypeOfCategory.minion1));
        Assert.Equal((GameVars.TypeOfHero.undefined, GameVars.TypeOfHero.butcher, GameVars.TypeOfHero.zedu, GameVars.TypeOfHero.undefined),
            (GameVars.GetHeroByID(0), GameVars.GetHeroByID(1), GameVars.GetHeroByID(15), GameVars.GetHeroByID(16)));
        Assert.Equal([GameVars.TypeOfActor.undefined, GameVars.TypeOfActor.undefined, GameVars.TypeOfActor.minion,
            GameVars.TypeOfActor.plant, GameVars.TypeOfActor.hero],
            ((GameVars.TypeOfCategory[])[GameVars.TypeOfCategory.undefined, GameVars.TypeOfCategory.tower0, GameVars.TypeOfCategory.minion2,
                GameVars.TypeOfCategory.plant_catapult_range, GameVars.TypeOfCategory.ninja]).Select(GameVars.ConvertCategoryToActor));
        Assert.Equal(GameVars.TypeOfHero.grandma, EnumUtils.ParseEnum<GameVars.TypeOfHero>(" Grandma "));
    }

    /// <summary>Two under one name in the store would change each other.</summary>
    [Fact]
    public void Each_setting_of_the_player_changes_alone()
    {
        var settings = typeof(SavedPreferences).GetProperties();
        Found.Nothing(from changed in settings
                      where changed.CanWrite
                      let before = settings.Select(one => one.GetValue(null)).ToArray()
                      let _ = Change(changed)
                      from other in settings.Zip(before)
                      where other.First != changed && !Equals(other.First.GetValue(null), other.Second)
                      select $"SavedPreferences.{changed.Name} changes {other.First.Name}, too: they are stored under the same name");

        static bool Change(System.Reflection.PropertyInfo setting)
        {
            setting.SetValue(null, setting.GetValue(null) switch { bool isOn => !isOn, int number => number - 1, var level => (float)level! - 0.25f });
            return true;
        }
    }

    /// <summary>Whoever listens takes the value that comes for the setting's own.</summary>
    [Fact]
    public void Each_change_is_told_by_its_own_setting()
    {
        List<string> told = [];
        foreach (var change in typeof(SavedPreferences).GetEvents())
            change.AddEventHandler(null, change.EventHandlerType == typeof(Action<bool>) ? new Action<bool>(_ => told.Add(change.Name))
                : change.EventHandlerType == typeof(Action<int>) ? new Action<int>(_ => told.Add(change.Name)) : new Action<float>(_ => told.Add(change.Name)));
        Found.Nothing(from setting in typeof(SavedPreferences).GetProperties()
                      where setting.CanWrite
                      from change in Told(setting)
                      group setting.Name by change into settings
                      where settings.Count() > 1
                      select $"{string.Join(" and ", settings)} both raise SavedPreferences.{settings.Key}: whoever listens does with the one what the player has chosen for the other");

        string[] Told(System.Reflection.PropertyInfo setting)
        {
            told.Clear();
            setting.SetValue(null, setting.GetValue(null));
            return [.. told.Distinct()];
        }
    }

    /// <summary>Else a switch shows one setting and changes another.</summary>
    [Fact]
    public void Each_line_of_the_settings_shows_what_was_chosen_there()
    {
        Func<Column>[] pages = [() => new CommandsSetting(), () => new AudioSetting(), () => new DisplaySetting()];
        Found.Nothing(from page in pages
                      from line in page().Children.OfType<SettingLine>().Index()
                      let chosen = Choose(Find(page(), line.Index))
                      let shown = Shown(Find(page(), line.Index))
                      where !Equals(chosen, shown)
                      select $"The {line.Item.Name}: {chosen} was chosen, and whoever comes back sees {shown}. It shows one setting and changes another");

        static Element Find(Column page, int line) => page.Children.OfType<SettingLine>().ElementAt(line).Control;

        static object? Choose(Element control)
        {
            if (control is Toggle toggle)
                toggle.IsOn = !toggle.IsOn;
            else if (control is Slider slider)
                slider.Share = slider.Share > 0.5f ? 0.25f : 0.75f;
            return Shown(control);
        }

        static object? Shown(Element control) => control is Toggle toggle ? toggle.IsOn : control is Slider slider ? MathF.Round(slider.Share, 2) : null;
    }

    /// <summary>Not only at its very end, where all is silent.</summary>
    [Fact]
    public void Each_volume_gets_soft_on_the_whole_way_of_its_slider()
    {
        new SceneObject().Add<AudioManager>();
        var mixers = typeof(Mixers).GetFields().Select(field => field.GetValue(null)).OfType<Mixer>().ToArray();
        Found.Nothing(from line in new AudioSetting().Children.OfType<SettingLine>()
                      where line.Control is Slider
                      let loud = At(line, 1)
                      let soft = At(line, 0.05f)
                      let left = loud.Zip(soft, (before, now) => now == before ? 0 : now / before).Max()
                      where left is 0 or > 0.1f
                      select $"The {line.Name}: near its end {left:0%} are left of what is heard at its beginning. A mixer that follows AudioManager.CalculateVolumeCurve needs a slider down to AudioManager.muteValue");

        float[] At(SettingLine line, float share)
        {
            ((Slider)line.Control).Share = share;
            return Array.ConvertAll(mixers, mixer => mixer.Gain);
        }
    }

    /// <summary>Many look at something else while they wait, and have half a minute to accept. Only who hears nothing of the game anyway needn't hear this.</summary>
    [Fact]
    public void Whatever_is_switched_a_match_that_is_found_is_heard_at_another_window()
    {
        SoundManager.Open(Soundbook.Clips.Keys.ToDictionary(name => name, name => (SoundClip[])[new(name, 1, () => [])]));
        var panel = new MatchMeAcceptPanel();
        _ = new Canvas("town") { Children = [panel] };
        Assert.True(Hears(isHere: true, () => SoundManager.PlayOneOf("hit")));
        Found.Nothing(from setting in typeof(SavedPreferences).GetProperties()
                      where setting.CanWrite && setting.PropertyType == typeof(bool)
                      from isOn in (bool[])[true, false]
                      where IsMissed(setting, isOn)
                      select $"SavedPreferences.{setting.Name} {isOn}: who looks at another window doesn't hear that a match is found, and misses it. Whatever else is silent then, the sound must come through while MatchMeAcceptPanel.isOpen");

        bool IsMissed(System.Reflection.PropertyInfo setting, bool isOn)
        {
            var before = setting.GetValue(null);
            setting.SetValue(null, isOn);
            var isMissed = Hears(isHere: true, () => SoundManager.PlayOneOf("hit")) && !Hears(isHere: false, () => panel.ShowAcceptPanel([], 30, 5));
            setting.SetValue(null, before);
            return isMissed;
        }

        bool Hears(bool isHere, Action begin)
        {
            Application.IsFocused = isHere;
            World.Run(1.5); // whatever was heard before is over
            begin();
            World.Run(0.5);
            var hears = Sound.Voices.Any(voice => voice.Gain > 0);
            panel.Close();
            Application.IsFocused = true;
            return hears;
        }
    }

    /// <summary>One band plays on a quiet lane, another joins it in a fight, and a third one takes over near the end.</summary>
    [Fact]
    public void Whatever_silences_the_music_of_a_match_silences_all_of_it()
    {
        new SceneObject().Add<AudioManager>();
        Mixers.Battle.Set("BattleVol", 0); // nobody speaks
        var map = new SceneObject().Add<ArenaMap>();
        Assert.Empty(Silent());
        Found.Nothing(from setting in typeof(SavedPreferences).GetProperties()
                      where setting.CanWrite
                      from value in setting.PropertyType == typeof(bool) ? [true, false] : setting.PropertyType == typeof(float) ? (object[])[AudioManager.muteValue] : []
                      let silent = With(setting, value)
                      where silent.Count is 1 or 2
                      select $"SavedPreferences.{setting.Name} {value}: the music of a match is silent {string.Join(" and ", silent)}, but not all the time. MatchMusic has to ask for it wherever it sets how loud one of its bands is");

        List<string> With(System.Reflection.PropertyInfo setting, object value)
        {
            var before = setting.GetValue(null);
            setting.SetValue(null, value);
            var silent = Silent();
            setting.SetValue(null, before);
            return silent;
        }

        List<string> Silent()
        {
            List<string> silent = [];
            var place = new SceneObject();
            var music = place.Add(new MatchMusic { Calm = Band(Mixers.Calm), Fight = Band(Mixers.Fight), LastMinutes = Band(Mixers.LastMinutes) });
            map.Towers.Clear();
            Listen("on a quiet lane", seconds: 8); // until whoever isn't wanted has left
            for (var blow = 0; blow < 5; blow++)
                music.Stir();
            Listen("in a fight", seconds: 1);
            map.Towers.Add(new TowerV2 { Lane = Lane.undefined, dead = true });
            Listen("near the end", seconds: 1);
            place.DestroyNow();
            return silent;

            AudioSource Band(Mixer mixer) => place.Add(new AudioSource { Mixer = mixer, Clip = new("music", 1, () => []), Loops = true });

            void Listen(string when, int seconds)
            {
                for (; seconds > 0; seconds--)
                    World.Frame(1);
                if (!Sound.Voices.Any(voice => voice.Gain > 0))
                    silent.Add(when);
            }
        }
    }

    [Fact]
    public void The_players_settings_hold_and_are_told()
    {
        Assert.Equal((true, true, true, 3, 0.5f, -4f), (SavedPreferences.SmartCast, SavedPreferences.CameraLocked,
            SavedPreferences.Textures, SavedPreferences.GraphicsDetails, SavedPreferences.MouseSensitivityFactor,
            SavedPreferences.SoundValue));
        Assert.Equal(("grandma", "undefined", "rangedHealth", true),
            (PrefManager.GetSelectedHero(), PrefManager.GetTournamentSelectedHero(), PrefManager.GetSelectedLobbyPower(),
            PrefManager.GetAvailableForSuggestion()));
        var heard = 0f;
        void Hear(float value) => heard = value;
        SavedPreferences.MusicValueChanged += Hear;
        SavedPreferences.MusicValue = -12;
        SavedPreferences.MusicValueChanged -= Hear;
        Assert.Equal((-12, -12), (heard, SavedPreferences.MusicValue));
        Preferences.SetInt(Tags.SMARTCAST, 2);
        Assert.False(SavedPreferences.SmartCast);
        SavedPreferences.BeginLessons();
        Assert.True(SavedPreferences.SmartCast);
        SavedPreferences.EndLessons();
        Assert.False(SavedPreferences.SmartCast);
        SavedPreferences.BeginLessons();
        SavedPreferences.SmartCast = true; // in the menu of a lesson
        SavedPreferences.EndLessons();
        Assert.True(SavedPreferences.SmartCast);
        PrefManager.SetLevelUpUnitActionFlag(GameVars.TypeOfCategory.plant_range, 2, true);
        Assert.False(PrefManager.GetUnlockUnitActionFlag(GameVars.TypeOfCategory.plant_range));
        PrefManager.SetToken("secret");
        PrefManager.ClearToken();
        Assert.Equal("", PrefManager.GetToken());
    }
}
