using System.Numerics;
using Ruckus.Engine;

namespace Ruckus.Game;

/// <summary>The player's team on the boards: his own hero in the middle and in front, his friends at both sides. They hop with joy, or hang their heads.</summary>
sealed class VictoryIllustration : Element
{
    /// <summary>Pictures of all have one scale, so that small heroes stay small.</summary>
    const float own = 510, friend = 400;

    /// <summary>Feet on the stage, counted from the middle of the lower edge; and on the square behind it, in a window 720 high, where people are smaller.</summary>
    readonly record struct Place(Vector2 Stage, Vector2 Square, float Smaller);

    static readonly Place middle = new(new(0, 44), new(0, 193), 0.8f);
    static readonly Place[] sides =
    [
        new(new(-246, 34), new(-178, 210), 0.86f), new(new(246, 34), new(178, 210), 0.86f),
        new(new(-414, 26), new(-286, 231), 0.78f), new(new(414, 26), new(286, 231), 0.78f),
    ];

    readonly bool isWon;
    float calm;

    public VictoryIllustration(IEnumerable<PlayerInfo> players, int self, bool isWon)
    {
        this.isWon = isWon;
        (Dock, PassesPointer) = (Dock.BottomCentre, true);
        var team = players.Where(player => player.heroType != GameVars.TypeOfHero.undefined).ToLookup(player => player.playerID == self);
        Children =
        [
            .. team[false].Zip(sides).Select((one, number) => new Puppet(one.First, friend, isWon, one.Second) { Beat = number + 1 }).Reverse(),
            .. team[true].Select(player => new Puppet(player, own, isWon, middle)),
        ];
        EachFrame(Play);
    }

    /// <summary>Everybody moves to where he stands on the square: 0 here, 1 there.</summary>
    public void Join(float share)
    {
        calm = share;
        var high = Parent!.Area.Height / 720;
        foreach (var puppet in Children.OfType<Puppet>())
        {
            puppet.Position = Vector2.Lerp(puppet.Place.Stage, puppet.Place.Square * high, share);
            puppet.Scale = new(float.Lerp(1, puppet.Place.Smaller * high, share));
        }
    }

    /// <summary>A picture of somebody who stands there, and one with his arms up. His position is that of his feet.</summary>
    sealed class Puppet : Element
    {
        const float feet = 0.098f, lifted = 5;

        readonly Image stands;
        readonly Image? raised;

        public Puppet(PlayerInfo player, float size, bool isWon, Place place)
        {
            (Place, Position) = (place, place.Stage);
            var figure = $"{player.heroType}_skin_{player.skin}";
            (Name, Anchor, Pivot, Size, PassesPointer) = (figure, Anchor.At(0.5f, 0), new(0.5f, feet), new(size), true);
            stands = Put(new Image(Pictures.Find($"{(isWon ? "stands" : "sulks")}_{figure}")) { Dock = Dock.Fill, Tint = isWon ? Colour.White : 0xD4DCEA });
            if (isWon)
                raised = Put(new Image(Pictures.Find($"cheers_{figure}")) { Dock = Dock.Fill });
        }

        public Place Place { get; }

        /// <summary>Who hops or sways after whom; 0 for the own hero.</summary>
        public int Beat { get; init; }

        public void Hop(float high)
        {
            var isUp = Beat == 0 || high > lifted;
            stands.Position = raised!.Position = new(0, high);
            (stands.Alpha, raised.Alpha) = isUp ? (0, 1) : (1, 0);
        }

        public void Sway(float degrees) => stands.Angle = degrees;

        /// <summary>The higher he is, the smaller his shadow.</summary>
        protected override void Paint(Brush brush) =>
            brush.Oval(new(0, 2), new Vector2(0.17f, 0.034f) * Size.X * (1 - stands.Position.Y / 160), new(0.1f, 0.1f, 0.25f, 0.3f));
    }

    void Play()
    {
        const float joy = 7, sorrow = 1.6f, apart = 1.1f;
        foreach (var puppet in Children.OfType<Puppet>())
        {
            var beat = MathF.Sin((float)Clock.Real * (isWon ? joy : sorrow) + puppet.Beat * apart);
            if (isWon)
                puppet.Hop((puppet.Beat == 0 ? 26 : 46) * Math.Max(0, beat) * (1 - calm));
            else
                puppet.Sway(1.6f * beat);
        }
    }
}
