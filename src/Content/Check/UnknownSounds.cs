using System.Numerics;
using System.Reflection;
using System.Reflection.Emit;
using System.Text.RegularExpressions;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Sounds that the code names and nobody has made, that nobody plays, or that nobody would hear among others. Names that are put together while the game runs can't be seen here.</summary>
sealed partial class UnknownSounds : ICheck
{
    public IEnumerable<string> Run()
    {
        var code = Instruction.All;
        for (var at = 0; at < code.Count; at++)
            if (code[at].Text is { } name && TextFlow.TakerOf(code, at) is ParameterInfo { Position: 0, Member: { Name: nameof(SoundManager.PlayOneOf) } player }
                && player.DeclaringType == typeof(SoundManager))
            {
                var place = $"{SourceFiles.Outermost(code[at].Method.DeclaringType!).Name}.{code[at].Method.Name}";
                var told = code.Skip(at).TakeWhile(one => !one.Calls(nameof(SoundManager.PlayOneOf))).ToList();
                var hasPlace = told.Exists(one => one.Code == OpCodes.Newobj && one.Operand is MethodBase { DeclaringType: var made } && made == typeof(Vector3?));
                if (!Soundbook.Clips.ContainsKey(name))
                    yield return $"{place} plays the sound {name}, which there isn't";
                else if (ownMixer.Any(name.StartsWith) && told.Exists(one => one.Operand is FieldInfo { DeclaringType: var mixers } && mixers == typeof(Mixers)))
                    yield return $"{place} gives {name} a mixer, and by its name it has another one, which counts: leave the mixer out, or call the sound otherwise";
                else if (name.StartsWith("ui_") && hasPlace)
                    yield return $"{place} plays {name} at a place of the scene: who looks elsewhere doesn't hear what is meant for him";
                else if (hasPlace && told.Exists(one => one.Operand is FieldInfo { Name: nameof(Mixers.Mine) }) && !IsAsked(at) && !IsOnlyForOne(code[at].Method))
                    yield return $"{place} plays {name} through Mixers.Mine and never asks whose it is: everybody's would be as loud as the player's own. Mixers.Of(hero) knows";
                else if (hasPlace || everywhere.Any(name.StartsWith) && !(name.StartsWith("ui_") && ofAll.Any(SourceFiles.Of(code[at].Method).StartsWith)))
                    continue;
                else if (!name.StartsWith("ui_") && !told.Exists(one => one.Operand is FieldInfo { Name: nameof(Mixers.Mine) or nameof(Mixers.Friends) }))
                    yield return $"{place} plays {name} at no place, and all would hear it as if it were beside them: give it one, or Mixers.Mine if it is this player's own, Mixers.Friends if all his friends shall hear it";
                else if (!IsAsked(at) && !IsOnlyForOne(code[at].Method))
                    yield return $"{place} plays {name} as the player's own and never asks whose it is: he would hear everybody's as if it were his";
            }

        foreach (var twice in Soundbook.Recipes.Where(recipe => !speaks.Any(recipe.Name.StartsWith)).GroupBy(recipe => recipe.Name).Where(same => same.Count() > 1))
            yield return $"Two recipes make the sound {twice.Key}, and it would be now this one and now that";

        foreach (var strange in Soundbook.Recipes.Where(recipe => recipe.Loudness is < -30 or > -10))
            yield return $"The sound {strange.Name} has a Loudness of {strange.Loudness}, far from all others: they have -28 to -11";

        // Names that are put together begin with a word of the program: $"ability_{hero}_1".
        var texts = code.Where(one => !makers.Contains(SourceFiles.Outermost(one.Method.DeclaringType!))).Select(one => one.Text).OfType<string>().ToHashSet();
        foreach (var name in Soundbook.Clips.Keys.Where(name => !texts.Contains(name) && !Enum.TryParse<SoundType>(name, out _)
            && !texts.Any(text => text.EndsWith('_') && name.StartsWith(text))))
            yield return $"Nobody plays the sound {name}";
    }

    /// <summary>Whether the method comes there hangs on whose it is: it asks, or is told.</summary>
    static bool IsAsked(int at)
    {
        var (code, method) = (Instruction.All, Instruction.All[at].Method);
        return method.GetParameters().Any(given => AsksWhose().IsMatch(given.Name!))
            || Enumerable.Range(1, at).TakeWhile(back => code[at - back].Method == method).Any(back => code[at - back].Operand is MemberInfo asked && (Asks(asked)
                    || asked is MethodInfo { Name: ['<', ..] } inner && Instruction.OfMethod(inner).Any(one => one.Operand is MemberInfo named && Asks(named))) // "heroes.Exists(hero => hero.isMyHero())"
                && IgnoredSettings.HangsOn(at, at - back));

        static bool Asks(MemberInfo asked) => asked.DeclaringType != typeof(Mixers) && AsksWhose().IsMatch(asked.Name);
    }

    /// <summary>Whoever calls it, or lets it listen to something, has asked or is there for the own hero alone.</summary>
    static bool IsOnlyForOne(MethodBase method)
    {
        var users = Instruction.All.Index().Where(one => one.Item.Operand is MethodBase used && used == method).ToList();
        return users.Count > 0 && users.TrueForAll(one => AsksWhose().IsMatch(one.Item.Method.Name) || IsAsked(one.Index));
    }

    /// <summary>"IsMe" does, and neither "isMelee" nor "enemyHero".</summary>
    [GeneratedRegex("((?<![A-Za-z])|(?=[A-Z]))(?i:mine|myHero|isMe|playerID|isFriend)(?![a-z])")] private static partial Regex AsksWhose();

    /// <summary>Where everybody's heroes and things have their rules.</summary>
    static readonly string[] ofAll = ["Abilities/", "Actors/", "Ai/", "Arena/", "Combat/", "Items/"];

    /// <summary>Heard wherever the player looks.</summary>
    static readonly string[] everywhere = ["ui_", "voice_", "narrator_", "boss_comes"];

    /// <summary>Whose sound it is their name tells.</summary>
    static readonly string[] ownMixer = ["ui_", "voice_", "narrator_"];

    /// <summary>Whoever speaks has several lines for one moment.</summary>
    static readonly string[] speaks = ["voice_", "narrator_"];

    /// <summary>They name what they make.</summary>
    static readonly Type[] makers =
        [typeof(InterfaceSounds), typeof(FightSounds), typeof(EffectSounds), typeof(HeroVoices), typeof(Announcer), typeof(Surroundings), typeof(Songs)];
}
