using System.Numerics;

namespace Engine;

/// <summary>The meshes of people. Each vertex names its part in its place, and its dress in its alpha.</summary>
internal static class FigureShapes
{
    private static readonly Colour skin = Paint.Worn(DressPart.Skin);
    private static readonly Colour head = Paint.Worn(DressPart.Headgear);
    /// <summary>Bleached by the sun, so that each helmet stands out from the grass and from the next one.</summary>
    private static readonly Colour crown = Paint.Worn(DressPart.Headgear, 1.42f), rim = Paint.Worn(DressPart.Headgear, 1.3f);
    /// <summary>A helmet of few pixels is a pale dot in a dark ring, which reads on grass and on paths.</summary>
    private static readonly Colour farCrown = Paint.Worn(DressPart.Headgear, 1.8f), farRim = Paint.Worn(DressPart.Headgear, .8f);
    private static readonly Colour shirt = Paint.Worn(DressPart.Shirt);
    private static readonly Colour shirtDark = Paint.Worn(DressPart.Shirt, .84f);
    private static readonly Colour trousers = Paint.Worn(DressPart.Trousers);
    private static readonly Colour pack = Paint.Worn(DressPart.Pack);
    private static readonly Colour boot = Colour.Hex("#4A3A38");
    private static readonly Colour belt = Colour.Hex("#5B4032");
    private static readonly Colour eye = Colour.Hex("#2C2230");

    public static void Part(Mesh into, FigurePart part, Action<Modeller> make)
    {
        var modeller = new Modeller();
        make(modeller);
        var first = into.Vertices.Count;
        into.Append(modeller.Mesh, Matrix4x4.Identity);
        for (var i = first; i < into.Vertices.Count; i++)
            into.Vertices[i] = into.Vertices[i] with { Place = new Vector2((int)part, into.Vertices[i].Place.Y) };
    }

    public static void Detailed(Mesh mesh, Headgear headgear)
    {
        Part(mesh, FigurePart.Hips, m => m.Block(new(0, .01f, 0), new(.62f, .22f, .42f), trousers, .07f));
        Part(mesh, FigurePart.Chest, m =>
        {
            using (m.At(0, .02f, 0))
                m.Loft(Modeller.Rounded(.70f, .46f, .14f, 2), [new(0, .03f), new(.07f), new(.34f, .01f), new(.50f, .05f), new(.58f, .14f)], shirt, floor: true, bevelLight: 1.05f);
            m.Loft(Modeller.Rounded(.715f, .475f, .14f, 2), [new(.0f), new(.065f)], belt);
            m.Block(new(-.15f, .33f, .225f), new(.20f, .15f, .06f), shirtDark, .02f);
            m.Block(new(.15f, .33f, .225f), new(.20f, .15f, .06f), shirtDark, .02f);
            m.Block(new(0, .31f, -.31f), new(.48f, .42f, .22f), pack, .06f);
            m.Block(new(0, .54f, -.29f), new(.54f, .13f, .14f), Paint.Worn(DressPart.Pack, 1.14f), .04f);
        });
        Part(mesh, FigurePart.Head, m =>
        {
            m.Loft(Modeller.Rounded(.80f, .74f, .24f, 2), [new(-.03f, .16f), new(.05f, .04f), new(.20f), new(.46f, .01f), new(.60f, .08f), new(.70f, .24f)], skin, smooth: true, floor: true);
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
            {
                m.Block(new(side * .17f, .22f, .372f), new(.11f, .165f, .03f), eye, .03f);
                m.Block(new(side * .17f + .02f, .262f, .39f), new(.04f, .045f, .01f), Colour.White, .003f);
                m.Block(new(side * .255f, .10f, .352f), new(.09f, .055f, .03f), Colour.Hex("#F58D6C"), .01f);
                m.Ball(new(side * .41f, .24f, -.01f), .085f, skin, 5, 3);
            }
        });
        Part(mesh, FigurePart.Head, m => Cover(m, headgear, detailed: true));
        foreach (var left in (ReadOnlySpan<bool>)[true, false])
        {
            Part(mesh, left ? FigurePart.LeftUpperArm : FigurePart.RightUpperArm, m =>
                m.Loft(Modeller.Rounded(.25f, .26f, .08f, 1), [new(-.33f, .03f), new(-.29f), new(.02f), new(.09f, .07f)], shirt, floor: true));
            Part(mesh, left ? FigurePart.LeftForearm : FigurePart.RightForearm, m =>
            {
                m.Loft(Modeller.Rounded(.235f, .245f, .08f, 1), [new(-.15f), new(.03f)], shirtDark, floor: true);
                m.Ball(new(0, -.25f, 0), .15f, skin, 6, 4);
            });
            Part(mesh, left ? FigurePart.LeftThigh : FigurePart.RightThigh, m =>
                m.Loft(Modeller.Rounded(.30f, .34f, .09f, 1), [new(-.37f, .02f), new(.04f)], trousers, floor: true));
            Part(mesh, left ? FigurePart.LeftShin : FigurePart.RightShin, m =>
            {
                m.Loft(Modeller.Rounded(.275f, .31f, .08f, 1), [new(-.24f), new(.02f)], trousers);
                m.Loft(Modeller.Rounded(.31f, .35f, .08f, 1), [new(-.27f), new(-.20f, .01f)], Paint.Worn(DressPart.Trousers, .86f));
                using (m.At(0, -.40f, .05f))
                    m.Loft(Modeller.Rounded(.31f, .46f, .11f, 1), [new(0, .01f), new(.05f), new(.12f, .02f), new(.17f, .08f)], boot);
            });
        }
    }

    /// <summary>Limbs have three sides and share their corners: without a graphics card, each triangle of a crowd is felt.</summary>
    public static void Simple(Mesh mesh, Headgear headgear)
    {
        Part(mesh, FigurePart.Chest, m =>
        {
            m.Loft(Modeller.Rectangle(.72f, .46f), [new(-.10f), new(.56f, .07f)], shirt, lid: false);
            m.Loft(Modeller.Rectangle(.48f, .22f).Select(p => p - new Vector2(0, .31f)).ToArray(), [new(.10f), new(.56f, .03f)], pack);
        });
        Part(mesh, FigurePart.Head, m => m.Loft(Modeller.Cut(.80f, .76f, .2f), [new(0, .06f), new(.48f)], skin, smooth: true, lid: headgear == Headgear.Bare));
        Part(mesh, FigurePart.Head, m =>
        {
            foreach (var side in (ReadOnlySpan<int>)[-1, 1])
                m.Quad(new(side * .17f + .06f, .13f, .385f), new(side * .17f + .06f, .31f, .385f), new(side * .17f - .06f, .31f, .385f), new(side * .17f - .06f, .13f, .385f), eye);
        });
        Part(mesh, FigurePart.Head, m => Cover(m, headgear, detailed: false));
        foreach (var left in (ReadOnlySpan<bool>)[true, false])
        {
            Part(mesh, left ? FigurePart.LeftUpperArm : FigurePart.RightUpperArm, m => m.Loft(Modeller.Polygon(3, .17f), [new(-.33f), new(.06f, .03f)], shirt, smooth: true));
            Part(mesh, left ? FigurePart.LeftForearm : FigurePart.RightForearm, m => m.Loft(Modeller.Polygon(3, .17f), [new(-.38f, .02f), new(0)], skin, smooth: true, lid: false, floor: true));
            Part(mesh, left ? FigurePart.LeftThigh : FigurePart.RightThigh, m => m.Loft(Modeller.Polygon(3, .215f), [new(-.36f), new(.04f)], trousers, smooth: true, lid: false));
            Part(mesh, left ? FigurePart.LeftShin : FigurePart.RightShin, m =>
            {
                m.Loft(Modeller.Polygon(3, .20f), [new(-.24f), new(.02f)], trousers, smooth: true, lid: false);
                using (m.At(0, -.40f, .05f))
                    m.Loft(Modeller.Rectangle(.31f, .45f), [new(0), new(.16f, .03f)], boot);
            });
        }
    }

    /// <summary>A bare outline of a person. Vertices are shared, since a shadow has no faces.</summary>
    public static Mesh Hull()
    {
        var mesh = new Mesh();
        Part(mesh, FigurePart.Head, m => m.Loft(Modeller.Polygon(5, .54f), [new(.02f), new(.80f, .16f)], Colour.Black, smooth: true));
        Part(mesh, FigurePart.Chest, m => m.Loft(Modeller.Rectangle(.74f, .6f), [new(-.16f), new(.60f)], Colour.Black, smooth: true, lid: false));
        foreach (var part in (ReadOnlySpan<FigurePart>)[FigurePart.LeftUpperArm, FigurePart.RightUpperArm])
            Part(mesh, part, m => m.Loft(Modeller.Polygon(3, .17f), [new(-.32f), new(.06f)], Colour.Black, smooth: true, lid: false));
        foreach (var part in (ReadOnlySpan<FigurePart>)[FigurePart.LeftForearm, FigurePart.RightForearm])
            Part(mesh, part, m => m.Loft(Modeller.Polygon(3, .19f), [new(-.40f), new(0)], Colour.Black, smooth: true, lid: false));
        foreach (var part in (ReadOnlySpan<FigurePart>)[FigurePart.LeftThigh, FigurePart.RightThigh])
            Part(mesh, part, m => m.Loft(Modeller.Polygon(3, .23f), [new(-.36f), new(.04f)], Colour.Black, smooth: true, lid: false));
        foreach (var part in (ReadOnlySpan<FigurePart>)[FigurePart.LeftShin, FigurePart.RightShin])
            Part(mesh, part, m => m.Loft(Modeller.Polygon(3, .28f), [new(-.42f), new(0, .05f)], Colour.Black, smooth: true, lid: false));
        return mesh.Finish();
    }

    private static void Cover(Modeller m, Headgear headgear, bool detailed)
    {
        switch (headgear)
        {
            case Headgear.Helmet when detailed:
                // The rim stays above the eyes, or faces vanish from the usual camera.
                using (m.At(0, .44f, -.05f))
                    m.Loft(Modeller.Polygon(11, .50f), [new(-.03f, .02f, rim), new(.02f, -.01f, rim), new(.07f, .02f), new(.18f, .03f), new(.30f, .09f), new(.40f, .21f, crown), new(.45f, .38f, crown)], head, smooth: true, floor: true, top: crown);
                m.Block(new(0, .40f, -.43f), new(.62f, .18f, .12f), head, .04f);
                break;
            case Headgear.Helmet:
                using (m.At(0, .46f, -.05f))
                    m.Loft(Modeller.Polygon(6, .53f, .25f), [new(-.03f, 0, farRim), new(.20f, .05f), new(.40f, .28f, farCrown)], head, smooth: true, top: farCrown);
                break;
            case Headgear.Hair or Headgear.Ponytail:
                using (m.At(0, .36f, -.03f))
                    m.Loft(detailed ? Modeller.Rounded(.90f, .86f, .3f, 2) : Modeller.Cut(.90f, .86f, .24f),
                        detailed ? [new(.0f, .03f), new(.10f), new(.30f, .02f), new(.42f, .14f), new(.46f, .28f)] : [new(0), new(.30f), new(.44f, .18f)], head, smooth: detailed, floor: detailed);
                if (detailed)
                    m.Block(new(0, .24f, -.36f), new(.78f, .40f, .16f), head, .06f);
                else
                    Back(m, .78f, .06f, .40f);
                if (headgear == Headgear.Ponytail)
                    m.Block(new(0, .20f, -.52f), new(.20f, .46f, .18f), head, .06f);
                break;
            case Headgear.Cap:
                using (m.At(0, .40f, -.01f))
                    m.Loft(Modeller.Rounded(.88f, .84f, .28f, detailed ? 3 : 1), [new(0), new(.10f), new(.26f, -.03f), new(.36f, .06f), new(.40f, .2f)], head, smooth: detailed, floor: detailed);
                m.Block(new(0, .45f, .45f), new(.62f, .06f, .18f), Paint.Worn(DressPart.Headgear, .82f), .03f);
                break;
            case Headgear.Bare:
                break;
        }
    }

    /// <summary>Hair down the back of the head, as one flat face.</summary>
    private static void Back(Modeller m, float width, float low, float high) =>
        m.Quad(new(width / 2, low, -.42f), new(-width / 2, low, -.42f), new(-width / 2, high, -.42f), new(width / 2, high, -.42f), head);
}
