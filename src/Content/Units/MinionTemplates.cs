using Ruckus.Engine;
using Ruckus.Game;

namespace Ruckus.Content;

/// <summary>Minions who march down the lanes. Each has one body for each rank, and wears the one it has earned.</summary>
static class MinionTemplates
{
    const float sensorRadius = 14;

    const float growth = 0.16f;

    /// <summary>Of what they wear: tin, copper and gold.</summary>
    static readonly uint[] rankColours = [0xB4BDD0, 0xD8703C, 0xFFC832];

    public static readonly Template Fighter = new("minion1", () => Make("minion1", throws: false));
    public static readonly Template Thrower = new("minion2", () => Make("minion2", throws: true));
    public static readonly Template General = new("minion3", () => Make("minion3", throws: false));

    /// <summary>With a paper crown, and larger than the others: so one sees that he is only practising.</summary>
    public static readonly Template Pupil = new("minion in a crown", () =>
    {
        var pupil = Make("minion1", throws: false);
        pupil.Transform.LocalScale = new(1.5f);
        foreach (var figure in pupil.GetAll<Figure>(alsoInactive: true).Where(figure => figure.Shape is not null))
            if (Figures.Get("minion1").Shape == figure.Shape)
                Crown.On(figure, "minion1");
        return pupil;
    });

    public static IEnumerable<Template> All => [Fighter, Thrower, General];

    static SceneObject Make(string kind, bool throws)
    {
        var model = Figures.Get(kind);
        var root = new SceneObject(kind);
        var marker = root.Child("aids").Child("walk marker");
        var bodies = rankColours.Select((colour, rank) => Rank(root, model, marker, colour, rank, throws)).ToArray();
        foreach (var other in bodies[1..])
            other.Object.SetActive(false);
        root.Add<NetworkView>();
        root.Add(new ModelChanger { models = bodies });
        var unit = root.Add(new HeroInfo
        {
            mesh = bodies[0].mesh, sensor = bodies[0].mesh.Senses(sensorRadius), type = GameVars.TypeOfActor.minion,
            typeCategory = Enum.Parse<GameVars.TypeOfCategory>(kind),
            infoPosition = bodies[0].infoPosition, targetPoint = bodies[0].targetPoint, weapons = bodies[0].weapons, target = marker.Add<ActionIndicator>(),
            animationFireController = HeroKit.Rhythm, healthBarNewPrefab = () => new HealthBarController(),
            icon4MiniMap = () => new SimpleIconOnMiniMap(6), healthBarSizeFactor = 0.55f,
        });
        GroundMarks.Shadow(root, unit, 0.8f);
        root.Add<Struck>();
        return root;
    }

    static ModelReferences Rank(SceneObject root, Model model, SceneObject marker, uint colour, int rank, bool throws)
    {
        var body = HeroTemplates.Body(root, model, radius: 0.5f, $"rank {rank + 1}");
        var figure = body.GetInChildren<Figure>()!;
        (figure.Accent, figure.Transform.LocalScale) = (colour, new(1 + growth * rank));
        body.Add(new vkf_minion { TargetObj = marker.Transform });
        var hand = body.Child("weapon", new(0, 0.8f, 0.4f));
        var weapon = throws ? HeroKit.Thrown(hand, "Projectile.MinionRange.Default", "Effect.Default.RangeMinionEffect") : hand.Add(new StrikeWeapon());
        weapon.mySounds = hand.Add(new WeaponSounds { clip = throws ? "throw_minion" : "strike_minion" });
        weapon._info.CategoryType = Enum.Parse<GameVars.TypeOfCategory>(model.Name);
        return body.Add(new ModelReferences
        {
            mesh = body, weapons = [weapon], infoPosition = body.Child("info", new(0, (model.Height + 0.2f) / 0.7f, 0)).Transform,
            targetPoint = body.Child("aim", new(0, 0.8f, 0)).Transform,
        });
    }
}
