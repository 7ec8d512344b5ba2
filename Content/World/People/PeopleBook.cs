/*
 * Registers a maker for each person of the base, and a template is built when its maker runs.
 * Register supplies the uniforms and held things as well, since the makers look them up. Person
 * puts together whoever walks, with a role or without; Hero makes figures that only stand and can
 * be tapped.
 */
using Engine;
using Game;

namespace Content;

/// <summary>
/// Everybody of the base as a template object: <c>Host.Resources.Get&lt;SceneObject&gt;("People/Soldier 3")!.Copy(parent)</c>.
/// Each has its agent, animator and figure on its own object, and a child "Meter" above its head.
/// </summary>
public static class PeopleBook
{
    /// <summary>Numbered from 1: "People/Soldier 1" and so on.</summary>
    public const int Soldiers = 8, Civilians = 12, SpecialForces = 4, Builders = 3;

    /// <summary>Where a meter hangs above somebody of ordinary size.</summary>
    public const float MeterHeight = 3.1f;

    /// <summary>
    /// The three tables hold 5, 7 and 4 colours. These lengths share no factor, so the same three
    /// places come together again only after 140 people, far beyond the twelve civilians.
    /// </summary>
    private static readonly Colour[] hair = [Colour.Hex("5A3A2A"), Colour.Hex("E8A33C"), Colour.Hex("2F2733"), Colour.Hex("B4532A"), Colour.Hex("7A4A2C")];
    private static readonly Colour[] shirts = [Palette.Red, Colour.White, Palette.Blue, Palette.Yellow, Palette.Teal, Palette.Orange, Palette.Violet];
    private static readonly Colour[] trousers = [Colour.Hex("4A6FB0"), Colour.Hex("8D7BB0"), Colour.Hex("5D6475"), Colour.Hex("C7A97C")];

    public static void Register()
    {
        Uniforms.Register();
        HeldThings.Register();
        for (var i = 0; i < Soldiers; i++)
        {
            // A for loop has one i for all its rounds. Without this copy, a maker that runs after
            // the loop would see the final i, 8, and all soldiers would look the same.
            var number = i;
            Add($"Soldier {i + 1}", () => Person(new Figure { dress = Uniform(number), skin = Skin(number + number / 4), scale = number < 4 ? 1 : 1.05f }, new Character()));
        }
        for (var i = 0; i < Civilians; i++)
        {
            var number = i;
            // Civilian 10 has number 9: hair 4, shirt 2, trousers 1, scale .96, and pack colour 5,
            // as 9 divides by 3. Three places on in a table of seven is never the shirt's own
            // place. The soldier templates are fetched here too, so they must be registered before
            // this maker runs.
            Add($"Civilian {i + 1}", () => Person(new Figure
            {
                kind = FigureKind.Civilian, skin = Skin(number + number / 4), scale = .96f + number % 3 * .04f,
                dress = new() { headgear = hair[number % hair.Length], shirt = shirts[number % shirts.Length], trousers = trousers[number % trousers.Length], pack = number % 3 == 0 ? shirts[(number + 3) % shirts.Length] : Colour.Clear },
            }, new Civilian { characterPrefabs = [.. Enumerable.Range(1, Soldiers).Select(soldier => Host.Resources.Get<SceneObject>($"People/Soldier {soldier}")!)] }));
        }
        for (var i = 0; i < SpecialForces; i++)
        {
            var number = i;
            Add($"Special forces {i + 1}", () => Person(new Figure { kind = Outfits.SpecialForces, dress = Outfits.Dark, skin = Skin(number), scale = 1.06f }, new SpecOp()));
        }
        for (var i = 0; i < Builders; i++)
        {
            var number = i;
            Add($"Builder {i + 1}", () => Person(new Figure { dress = FigureDress.Builder, skin = Skin(number + 1) }));
        }
        Add("Instructor", () => Person(new Figure { kind = FigureKind.Instructor, dress = FigureDress.Instructor, scale = 1.08f }));
        Add("Visitor", () => Person(new Figure { kind = Outfits.Visitor, dress = Outfits.Suit, scale = 1.06f }, new VIPCharacter()));
        // Single throws when the maker runs, not here, if a name fits no hero or several. A
        // foreach variable is new in each round and needs no copy.
        foreach (var name in Heroes.Names)
            Add($"Hero {name}", () => Hero(Heroes.All.Single(hero => hero.Name == name)));
    }

    private static void Add(string name, Func<SceneObject> person) => Host.Resources.Register($"People/{name}", () =>
    {
        var made = person();
        made.Name = name;
        return made;
    });

    private static FigureDress Uniform(int cut) => Host.Resources.Get<Uniforms>(Uniforms.Path)![cut];

    private static Colour Skin(int number) => Figure.Skins[number % Figure.Skins.Length];

    /// <summary>The game's rule is to add 1 to the speed, so that people walk at 3.</summary>
    private const float StoredSpeed = 2;

    /// <summary>
    /// Without a role, as for builders, nothing adds to the speed, so the agent gets the full 3,
    /// and its "Meter" child stays without a ProgressMeter.
    /// </summary>
    private static SceneObject Person(Figure figure, Character? role = null)
    {
        var person = new SceneObject("Person")
        {
            new NavAgent { speed = role.Live is null ? 3 : StoredSpeed, stoppingDistance = .3f }, new Animator { controller = PersonAnimator.Controller }, figure,
            new SceneObject("Meter", At.Point(0, MeterHeight * figure.scale, 0)),
        };
        if (role.Live is { } character)
        {
            character.toHide = [figure];
            // Children[0] is the "Meter" made above; another child put before it would get the
            // progress meter instead.
            person.Children[0].Add(new ProgressMeter());
            person.Add(character);
        }
        return person.On(Layers.People);
    }

    /// <summary>Heroes have nothing to do but to be looked at and tapped.</summary>
    private static SceneObject Hero(Hero hero)
    {
        // One state without transitions: a hero keeps to his Manner.
        var controller = new AnimatorController(hero.Name);
        controller.State("Stand", hero.Manner);
        return new SceneObject(hero.Name)
        {
            new Animator { controller = controller },
            new Figure { kind = hero.Kind, dress = hero.Dress, skin = hero.Skin, scale = Heroes.Scale, lift = hero.Lift, held = hero.Held is null ? null : HeldThings.Make(hero.Held) },
            new BoxCollider { centre = new(0, 1.8f, 0), size = new(2.2f, 3.6f, 2.2f) },
            new SceneObject("Meter", At.Point(0, MeterHeight * Heroes.Scale, 0)),
        }.On(Layers.Heroes);
    }
}
