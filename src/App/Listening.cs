using System.Runtime.InteropServices;
using Ruckus.Content;
using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.App;

/// <summary>Writes what a player would hear to files: everything, and each kind of sound alone. Needs neither window nor loudspeaker.</summary>
static class Listening
{
    internal static int Run(Options options)
    {
        Chance.Seed(options.Number("seed", 1));
        Match.Register(options);
        Title.Register();
        Sights.Register();
        var scene = options.Text("scene", Arena3Lanes.Name);
        Match.LineUp(options, isAlone: scene == Practice.Name);
        GameVars.wUI = options.Has("do");
        SoundManager.Open(Soundbook.Clips);
        Parallel.ForEach(Soundbook.Clips.Values.SelectMany(clips => clips), clip => _ = clip.Samples);
        Canvas.Window = new(1280, 720);
        var battler = scene == BattleScene.Name ? new SimpleBattler() : null;
        if (battler is not null)
        {
            AutoBattle.Choose(options.Number("enemy", 3));
            (GameVars.wUI, GameVars.wTutorial) = (true, false); // its horns and its end are part of the picture
        }
        Scenes.Load(scene);
        World.Run(0.5);
        if (scene == Arena3Lanes.Name)
            LetPlay();

        var folder = Directory.CreateDirectory(options.Text("folder", "heard")).FullName;
        var all = new Track("all", new());
        var tracks = Kinds.Select(kind => new Track(kind, new() { Only = voice => KindOf(voice) == kind, Beside = all.Mixdown })).Prepend(all).ToArray();
        var hand = options.Has("do") ? Hand.Play(options.Text("do")) : null;
        var (from, until) = (options.Seconds("after", 0), options.Seconds("after", 0) + options.Seconds("seconds", 60));
        using var log = new StreamWriter(Path.Combine(folder, "sounds.tsv"));
        HashSet<Voice> known = [];
        var owed = 0.0;
        for (var begin = Clock.Real; Clock.Real - begin < until;)
        {
            _ = hand?.IsDone;
            World.Turn();
            battler?.Play();
            var at = Clock.Real - begin - from;
            if (at < -3)
                continue;
            foreach (var voice in Sound.Voices)
                if (known.Add(voice) && at >= 0)
                    log.WriteLine(FormattableString.Invariant($"{at:0.00}\t{KindOf(voice)}\t{voice.Clip.Name}\t{Mixdown.LoudnessOf(voice):0.000}"));
            foreach (var track in tracks)
                track.Mixdown.Follow();
            for (owed += Clock.RealDelta; owed >= 0.01; owed -= 0.01)
                foreach (var track in tracks)
                    track.Listen(keeps: at >= 0);
        }
        foreach (var track in tracks)
            SoundFile.Write(Path.Combine(folder, $"{track.Kind}.wav"), track.Samples, 2);
        return 0;
    }

    static readonly string[] Kinds = ["own", "voice", "foes", "friends", "minions", "buildings", "announcer", "music", "ambience", "interface"];

    static string KindOf(Voice voice) => voice.Source.Mixer switch
    {
        var mixer when mixer == Mixers.Mine => "own",
        var mixer when mixer == Mixers.Voices => "voice",
        var mixer when mixer == Mixers.Foes => "foes",
        var mixer when mixer == Mixers.Friends => "friends",
        var mixer when mixer == Mixers.Minions => "minions",
        var mixer when mixer == Mixers.Narrator => "announcer",
        var mixer when mixer == Mixers.Environment => "ambience",
        var mixer when mixer == Mixers.UISound => "interface",
        _ when voice.Clip.Channels == 2 => "music",
        _ => "buildings",
    };

    /// <summary>A bot plays the player's hero.</summary>
    static void LetPlay()
    {
        var mine = GameVars.heroesList.Find(hero => hero.isMyHero())!;
        var brain = mine.Object.GetInChildren<BasicHeroBot>(alsoInactive: true)!;
        (brain.lane, brain.team) = (Lane.Mid, mine.gameTeam);
        ArenaMap.AddHero(brain);
        brain.IsOn = true;
    }

    sealed class Track(string kind, Mixdown mixdown)
    {
        readonly List<short> kept = [];
        readonly float[] part = new float[SoundClip.Rate / 100 * 2];

        public string Kind => kind;
        public Mixdown Mixdown => mixdown;
        public ReadOnlySpan<short> Samples => CollectionsMarshal.AsSpan(kept);

        /// <summary>A hundredth of a second.</summary>
        public void Listen(bool keeps)
        {
            mixdown.Fill(part);
            if (keeps)
                foreach (var sample in part)
                    kept.Add((short)(Math.Clamp(sample, -1, 1) * short.MaxValue));
        }
    }
}
